#pragma once

#include "engine/net/MessageReader.h"
#include "modules/pets/troop/troopRules.h"

#include <map>

namespace mirevale::troop {

/// How far a reinforcement slot is: its experience, and how much is missing for the next level; 0 at the last one.
struct TroopSlotInfo {
	int level = 0;
	uint32_t curExp = 0, needExp = 0;
};

/// The level that all reinforcements have reached, the next one that counts, and the attributes that they bring.
struct TroopAssistInfo {
	/// The attributes in their order, by the numbers that pets have them under.
	static constexpr std::array props = {5, 7, 8, 9, 10, 11, 12, 13, 14, 15};
	using Props = std::array<int, props.size()>;

	void read(engine::MessageReader& message);
	/// A slot. One that the server didn't tell of has only begun.
	TroopSlotInfo slot(int pos) const;

	int cur_level = 0, next_level = 0;
	Props curProp{}, nextProp{};
	std::map<int, TroopSlotInfo> troopList;
};

} // namespace mirevale::troop
