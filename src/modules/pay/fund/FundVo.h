#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"

#include <string>

namespace mirevale::fund {

/// What the player has in the daily fund.
struct FundState {
	enum { Waiting = 1, Ready, Empty };
	void read(engine::MessageReader& message) {
		std::tie(leave_time, get_state, coin, last_coin, count) = message.read<"ichhh">();
	}
	int64_t payout() const { return int64_t{last_coin} * count; }

	TimeLeft leave_time; ///< Until it can be collected.
	int get_state = 0;   ///< Anything else than the three leaves the buttons as they are.
	int coin = 0;        ///< What an investment takes.
	int last_coin = 0;   ///< What was invested,
	int count = 0;       ///< and how many times it comes back.
};

/// Somebody's luck with the fund.
struct FundRecord {
	void read(engine::MessageReader& message) { std::tie(name, count) = message.read<"sh">(); }
	std::string name;
	int count = 0;
};

} // namespace mirevale::fund
