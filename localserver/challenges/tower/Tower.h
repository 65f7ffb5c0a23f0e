#pragma once

#include "localserver/Daily.h"

#include <set>

namespace localserver {

/// How far a player has come in the tower of nightmares.
struct TowerState {
	static constexpr const char* name = "tower";
	/// The highest cleared floor; all below it are cleared too.
	int cleared = 0;
	/// The floors that were won on a day.
	int day = 0;
	std::set<int> today;
	Daily resets;
	/// Until when the player rests after a defeat.
	double restsUntil = 0;

	/// Invented players have cleared what their level allows.
	void begin(Player& player);
	FIELDS(cleared, day, today, resets, restsUntil);
};

/// Who was the first on each floor, by ids.
struct TowerPioneers {
	static constexpr const char* name = "towerPioneers";
	std::map<int, int> first;
	FIELDS(first);
};

} // namespace localserver
