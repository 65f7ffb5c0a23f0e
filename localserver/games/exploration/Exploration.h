#pragma once

#include "localserver/Daily.h"

namespace localserver {

/// The tries of a player's voyages.
struct ExplorationState {
	static constexpr const char* name = "exploration";
	/// How many grow by themselves for everybody.
	static constexpr int free = 60;
	int times = free;
	/// Since when the next try grows, in seconds since 1970; without meaning while there are as many as can be.
	int64_t since = 0;
	/// Each purchase of a day costs more.
	Daily purchases;

	FIELDS(times, since, purchases);
};

} // namespace localserver
