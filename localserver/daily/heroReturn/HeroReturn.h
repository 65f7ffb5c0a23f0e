#pragma once

#include "localserver/Player.h"

#include <set>

namespace localserver {

/// What a player has taken and bought in an event of some days: gifts for each day, for tasks and for top-ups, and
/// offers at a discount.
struct FeastState {
	/// When it began for the player; 0 when it never did. How long the player had been away, in days.
	double began = 0;
	int awayDays = 0;
	/// The days, the chests and the top-ups (1 single, 2 in all) whose gifts were taken.
	std::set<int> days, chests, charges;
	/// How often each offer was bought.
	std::map<int, int> bought;

	FIELDS(began, awayDays, days, chests, charges, bought);
};

/// The event for somebody who comes back after a week or longer, and the one after a merger of servers.
struct HeroReturnState : FeastState {
	static constexpr const char* name = "heroReturn";
};
struct MergerFeastState : FeastState {
	static constexpr const char* name = "mergerFeast";
};

} // namespace localserver
