#pragma once

#include "localserver/Player.h"

#include <map>
#include <vector>

namespace localserver {

/// How far a trainer has learned each place of the talent tree.
struct TalentState {
	static constexpr const char* name = "talents";
	/// The level of each learned place, by the talent id of its first level.
	std::map<int, int> levels;

	/// Lets an invented player spend its points.
	void begin(Player& player);
	FIELDS(levels);
};

/// The rows of Talent that a trainer has learned. They help all of its pets.
std::vector<int> trainerTalents(const Player& player);

} // namespace localserver
