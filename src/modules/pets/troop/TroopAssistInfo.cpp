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
	for (auto [pos, level, exp, missing] : message.list<"chII">())
		if (pos >= 1 && pos <= slots) troopList[pos] = {level, exp, missing};
}

TroopSlotInfo TroopAssistInfo::slot(int pos) const {
	const auto found = troopList.find(pos);
	if (found != troopList.end()) return found->second;
	return {.needExp = static_cast<uint32_t>(Config::ElvesExp[1].exp)};
}

} // namespace mirevale::troop
