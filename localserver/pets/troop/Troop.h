#pragma once

#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/crystals.h"
#include "modules/pets/troop/troopRules.h"

namespace localserver {

/// The levels of a player's reinforcement slots. Which pets stand there is told by the pets.
struct TroopState {
	static constexpr const char* name = "troop";
	std::map<int, CrystalLevel> slots;

	CrystalLevel at(int slot) const {
		auto found = slots.find(slot);
		return found == slots.end() ? CrystalLevel{} : found->second;
	}
	FIELDS(slots);
};

/// What the reinforcements add to each pet that fights: per cent for the pets themselves, and amounts for the level
/// that all of them have reached.
Config::GoodsAttributes troopPercents(const Player& player);
Config::GoodsAttributes troopBonus(const Player& player);

} // namespace localserver
