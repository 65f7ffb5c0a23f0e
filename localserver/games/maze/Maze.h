#pragma once

#include "engine/base/fields.h"

#include <vector>

namespace localserver {

/// A player's maze in the mist. Its fields are counted from 0, row by row.
struct MazeState {
	static constexpr const char* name = "mazeMap";
	static constexpr int bossKey = 1000;
	enum Kind { Chest, Monster, Steps };
	struct Thing {
		int field = 0, key = 0;
		Kind kind = Chest;

		void fields(auto&& each) {
			each("field", field);
			each("key", key);
			each("kind", kind);
		}
	};

	/// The day that it is of, and how many others took its place since.
	int day = 0, resets = 0;
	/// Each maze brings free steps. Those that were bought are used last and go on into the next one.
	static constexpr int freeSteps = 30;
	int steps = freeSteps, purchases = 0, bought = 0;
	int hero = 0, boss = 0;
	/// Who lives at its end, and whether it was caught.
	int guardian = 910'001;
	bool caught = false;
	std::vector<int> walls;
	/// What is still there.
	std::vector<Thing> things;

	FIELDS(day, resets, steps, purchases, bought, hero, boss, guardian, caught, walls, things);
};

} // namespace localserver
