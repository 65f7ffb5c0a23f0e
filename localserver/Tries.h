#pragma once

#include "localserver/Daily.h"

namespace localserver {

/// What a player may do only so often and can buy more of: free tries renew each day, all others stay until they are
/// used. Lies in the state of whoever counts, who knows how many are free.
struct Tries {
	/// The free ones that were used today, and the purchases of today, by which prices and limits go.
	Daily used, bought;
	/// Those that were bought or won, and are still there.
	int kept = 0;

	int left(const Game& game, int free) const { return used.left(game, free) + kept; }
	/// Uses one, a free one as long as there is any; false when none is left.
	bool use(const Game& game, int free) {
		if (left(game, free) == 0) return false;
		used.left(game, free) > 0 ? used.use(game) : void(--kept);
		return true;
	}
	/// One more was paid for.
	void buy(const Game& game) {
		bought.use(game);
		++kept;
	}
	FIELDS(used, bought, kept);
};

} // namespace localserver
