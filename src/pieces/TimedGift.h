#pragma once

namespace mirevale {

/// What the server tells of a gift that must be earned in time.
struct TimedGift {
	int charge = 0, charge_need = 0; ///< Diamonds bought so far, and those that it takes.
	int perCost = 0;                 ///< Diamonds that opening it takes, when nothing must be bought.
	int countdown = 0;               ///< Seconds; -1 for ever.
};

} // namespace mirevale
