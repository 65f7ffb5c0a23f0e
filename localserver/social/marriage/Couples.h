#pragma once

#include "localserver/Game.h"

#include <map>

namespace localserver {

/// What a player has with its friends: flowers, love, and one of them perhaps for good.
struct CoupleState {
	static constexpr const char* name = "couple";
	/// The love between the player and each friend but the spouse, whose lies in LoveState.
	std::map<int, int> love;
	/// The spouse, or 0.
	int spouse = 0;
	/// Flowers in stock, by their kinds from 1.
	std::map<int, int> flowers{{1, 3}};
	/// Whom the player has proposed to, what the ring cost, and until when the answer is awaited.
	int proposedTo = 0, paid = 0;
	double until = 0;
	/// When it proposed last.
	double proposed = 0;

	FIELDS(love, spouse, flowers, proposedTo, paid, until, proposed);
};

/// Whom a player is married to; 0 when it is single.
int spouseOf(const Player& player);

} // namespace localserver
