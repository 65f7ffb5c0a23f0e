#pragma once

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
	/// The server has told them, and the screen shows them now.
	void told(Prices prices) { known = std::move(prices); }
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
		if (!known || !send(std::as_const(*known))) return false;
		forget();
		return true;
	}

private:
	std::optional<Prices> known;
};

} // namespace mirevale
