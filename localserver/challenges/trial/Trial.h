#pragma once

#include "localserver/Daily.h"

#include <array>

namespace localserver {

/// How far a player has come today in the trial of the pets, where every group of monsters is fought by one pet alone
/// and nobody is healed in between.
struct TrialState {
	static constexpr const char* name = "trial";
	static constexpr int levels = 4;

	/// What somebody has left.
	struct Strength {
		int hp = 0, mp = 0;
		FIELDS(hp, mp);
	};
	struct Level {
		/// Whether an attempt has begun, and the groups that were beaten in it.
		bool begun = false;
		int beaten = 0;
		/// How often the chest was opened.
		int chests = 0;
		/// Of the pets that have fought.
		std::map<engine::Key, Strength> pets;
		/// Of the group that stands next, in its order; empty while nobody has touched it.
		std::vector<int> monsters;
		/// Who fought last, and how often in a row.
		engine::Key last;
		int row = 0;

		void fields(auto&& field) {
			field("begun", begun);
			field("beaten", beaten);
			field("chests", chests);
			field("pets", pets);
			field("monsters", monsters);
			field("latest", last);
			field("row", row);
		}
	};
	int day = 0;
	/// Attempts that have begun today.
	int attempts = 0;
	std::array<Level, levels> level;

	FIELDS(day, attempts, level);
};

} // namespace localserver
