/*
 * Unpacks the bonuses of the current and the next tier, then the slots, in the order in which the
 * message holds them.
 */
#include "modules/troop/TroopAssistInfo.h"

namespace mirevale::troop {

void TroopAssistInfo::read(engine::MessageReader& message) {
	auto tier = [&](int& level, Props& values) {
		level = message.read<"h">();
		for (int& value : values) value = message.read<"i">();
	};
	tier(cur_level, curProp);
	tier(next_level, nextProp);
	for (auto [pos, level, exp, missing] : message.list<"chII">())
		if (pos >= 1 && pos <= slots) troopList[pos] = {pos, level, exp, missing};
}

const TroopSlotInfo& TroopAssistInfo::slot(int pos) const {
	// Static, so that the reference stays valid after the return when a position has no entry.
	static constexpr TroopSlotInfo none;
	auto found = troopList.find(pos);
	return found == troopList.end() ? none : found->second;
}

} // namespace mirevale::troop
