#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"
#include "localserver/pets/codex/teams.h"

#include <set>

namespace localserver {

/// What a player has collected, and what that has brought so far.
struct CodexState {
	static constexpr const char* name = "codex";
	/// The item types of all pets and guardians that the player has ever owned.
	std::set<int> met;
	/// The gifts that were taken: for the value of a catalogue, and for teams.
	std::set<int> gifts;
	/// The teams that were raised, by their ids.
	std::map<int, TeamStep> teams;

	/// Adds whom the player owns.
	void begin(Player& player);
	FIELDS(met, gifts, teams);
};

/// Whoever gives a player a pet or a guardian, or another form to one, has it stand in the catalogue.
void meet(Player& player, int type);

/// What the player's complete teams give to each of its pets.
Config::GoodsAttributes codexBonus(const Player& player);

} // namespace localserver
