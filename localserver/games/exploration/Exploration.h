#pragma once

#include "engine/base/fields.h"

#include <cstdint>

namespace localserver {

/// The tries of a player's voyages.
struct ExplorationState {
	static constexpr const char* name = "exploration";
	/// How many grow by themselves for everybody.
	static constexpr int free = 60;
	int times = free;
	/// Since when the next try grows, in seconds since 1970; without meaning while there are as many as can be.
	int64_t since = 0;
	/// The purchases of a day: each costs more.
	int day = 0, bought = 0;

	FIELDS(times, since, day, bought);
};

} // namespace localserver
