#pragma once

#include "engine/base/fields.h"

#include <vector>

namespace localserver {

class Game;
struct Player;

/// What players do to each other on the road.
struct PlunderState {
	static constexpr const char* name = "plunder";
	/// The fights of one day.
	int day = 0, left = 0, bought = 0;
	/// Until when nobody may plunder the player, and when somebody may try next.
	double safeUntil = 0, nextVisit = 0;
	/// Whom it sees, on which map, and whether it knows their names.
	std::vector<int> seen;
	int map = 0;
	bool named = false;

	FIELDS(day, left, bought, safeUntil, nextVisit, seen, map, named);
};

/// Now and then somebody has come to plunder a player who was away, and has left a letter if that went well.
void perhapsPlunder(Game& game, Player& player);

} // namespace localserver
