#pragma once

#include "localserver/Player.h"

namespace localserver {

/// How often a player has summoned pets.
struct SummoningState {
	static constexpr const char* name = "lottery";
	/// The day of the latest free summons, and how many there were.
	int freeDay = 0, free = 0;
	/// Since the last pet that was sure to be a good one: with charms, and with diamonds.
	int charmsInVain = 0, diamondsInVain = 0;
	/// All summons, by the day (Game::today()).
	std::map<int, int> byDay;

	FIELDS(freeDay, free, charmsInVain, diamondsInVain, byDay);
};

/// How many pets a player has summoned from one day to another.
int summonsOf(const Player& player, int firstDay, int lastDay);

} // namespace localserver
