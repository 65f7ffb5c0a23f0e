#pragma once

#include "localserver/Tries.h"

namespace localserver {

/// What players do to each other on the road.
struct PlunderState {
	static constexpr const char* name = "plunder";
	Tries tries;
	/// Until when nobody may plunder the player, and when somebody may try next.
	double safeUntil = 0, nextVisit = 0;
	/// Whom it sees, on which map, and whether it knows their names.
	std::vector<int> seen;
	int map = 0;
	bool named = false;

	FIELDS(tries, safeUntil, nextVisit, seen, map, named);
};

/// Now and then somebody has come to plunder a player who was away, and has left a letter if that went well.
void perhapsPlunder(Game& game, Player& player);

} // namespace localserver
