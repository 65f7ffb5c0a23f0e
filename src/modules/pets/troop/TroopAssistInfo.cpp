#include "modules/pets/troop/TroopAssistInfo.h"

#include "config/ElvesExp.h"

namespace mirevale::troop {

void TroopAssistInfo::read(engine::MessageReader& message) {
	auto tier = [&](int& level, Props& values) {
		level = message.read<"h">();
		for (int& value : values) value = message.read<"i">();
	};
	tier(cur_level, curProp);
	tier(next_level, nextProp);
	// Behind the last level that counts there may be nothing.
	if (next_level < cur_level) std::tie(next_level, nextProp) = std::tie(cur_level, curProp);
	// A slot that has only begun may be told with zeros, as if nothing were missing.
	for (auto [pos, level, exp, missing] : message.list<"chII">())
		if (pos >= 1 && pos <= slots && (level > 0 || missing > 0)) troopList[pos] = {level, exp, missing};
}

TroopSlotInfo TroopAssistInfo::slot(int pos) const {
	const auto found = troopList.find(pos);
	if (found != troopList.end()) return found->second;
	return {.needExp = static_cast<uint32_t>(Config::ElvesExp[1].exp)};
}

} // namespace mirevale::troop
