#pragma once

#include "core/GameNet.h"

#include <optional>
#include <utility>

namespace mirevale {

/// Prices, or numbers of free tries, that change with every purchase: nothing is paid that the player hasn't been shown.
/// They are unknown from each spending on until the server has told them anew.
///
/// SeenPrices<DrawPrices> prices;
/// void response50010() { prices.told(read()); fire(SHOW_PRICES); }
/// void draw() { prices.spend([&](const DrawPrices& seen) { return SendFmtToGame<"cc">(50011, seen.free > 0 ? 3 : 2, 1); }); }
/// void response50011() { prices.forget(); request50010(); ... }
template <class Prices>
class SeenPrices {
public:
	/// The server has told them, and the screen shows them now. What comes before the answer to the latest spending was
	/// true before it, and is no longer known.
	void told(Prices prices) {
		if (!the<GameNet>().isWaiting(behind, last)) known = std::move(prices);
	}
	/// Something else than a spending of one's own may have changed them: the answer to a spending has come, the day is
	/// over, the connection was lost. Ask anew.
	void forget() { known.reset(); }

	explicit operator bool() const { return known.has_value(); }
	const Prices* operator->() const { return &*known; }
	const Prices& operator*() const { return *known; }

	/// Calls a function with the prices that were shown, which sends the order and returns whether that went out. False
	/// when it didn't, or when the prices are unknown.
	template <class Send>
	bool spend(Send&& send) {
		if (!known) return false;
		const uint64_t before = the<GameNet>().latestRequest();
		if (!send(std::as_const(*known))) return false;
		behind = before;
		last = the<GameNet>().latestRequest();
		forget();
		return true;
	}
	/// The same after the player was asked about a price: only if it is still that one.
	template <class Send>
	bool spend(const Prices& asked, Send&& send) {
		return known == asked && spend(std::forward<Send>(send));
	}

private:
	std::optional<Prices> known;
	/// The numbers of the requests that the latest spending sent: those behind the first, up to the last.
	uint64_t behind = 0, last = 0;
};

} // namespace mirevale
