#pragma once

#include "localserver/battle/fight/BattleReport.h"

#include <deque>
#include <map>
#include <set>

namespace localserver {

/// The evening on which two armies meet, one duel after another.
struct ArmyState {
	static constexpr const char* name = "armies";

	struct Fighter {
		/// 1 or 2.
		int army = 1;
		/// How often somebody may still lose; below 0 it is out.
		int revives = 3;
		/// Hit points in per cent, and wins in a row now and at best.
		int health = 100, streak = 0, best = 0;
		/// The number of its latest duel.
		int latest = 0;
		FIELDS(army, revives, health, streak, best, latest);
	};
	/// The first side is always of army 1.
	struct Duel {
		int key = 0, ids[2] = {}, before[2] = {}, after[2] = {};
		bool firstWon = false;
		/// Kept for a while, and for players until the next evening.
		BattleReport report;
	};

	/// Those who have put their names down for the next evening.
	std::set<int> joined;
	std::map<int, Fighter> fighters;
	std::deque<Duel> duels;
	int lastDuel = 0;
	bool runs = false;
	/// When the next duel begins.
	double next = 0;

	FIELDS(joined, fighters, lastDuel, runs);
};

} // namespace localserver
