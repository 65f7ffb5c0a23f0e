#pragma once

#include "localserver/Game.h"

namespace localserver {

/// Counts what a player may do only so often a day. Lies in the state of whoever counts.
struct Daily {
	int day = 0, count = 0;

	/// How often it was done today.
	int used(const Game& game) const { return day == game.today() ? count : 0; }
	/// How often it can still be done today.
	int left(const Game& game, int most) const { return std::max(0, most - used(game)); }
	/// Counts it; below 0 gives some back.
	void use(const Game& game, int times = 1) {
		count = std::max(0, used(game) + times);
		day = game.today();
	}
	FIELDS(day, count);
};

} // namespace localserver
