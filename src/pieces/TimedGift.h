#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale {

/// What the server tells of a gift that must be earned in time.
struct TimedGift {
	void read(engine::MessageReader& message) {
		std::tie(charge, charge_need, perCost, countdown) = message.read<"iiii">();
	}
	/// Diamonds that opening it takes.
	int price() const { return charge_need == 0 ? perCost : 0; }

	int charge = 0, charge_need = 0; ///< Diamonds bought so far, and those that it takes.
	int perCost = 0;                 ///< Diamonds that opening it takes, when nothing must be bought.
	int countdown = 0;               ///< Seconds; -1 for ever.
};

} // namespace mirevale
