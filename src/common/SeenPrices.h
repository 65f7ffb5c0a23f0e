#pragma once

#include "core/GameNet.h"
#include "core/Pending.h"

#include <functional>
#include <optional>
#include <utility>

namespace mirevale {

/// Prices, offers, or numbers of free tries, that change with every purchase: nothing is paid that the player hasn't
/// been shown. They are unknown from each spending on until the server has told them anew, and once the link was lost.
///
/// SeenPrices<DrawPrices> prices{[this] { request50010(); }};
/// void response50010() { prices.told(read()); fire(SHOW_PRICES); }
/// void draw() { prices.spend([&](const DrawPrices& seen) { return SendFmtToGame<"cc">(50011, seen.free > 0 ? 3 : 2,
/// 1); }); } void response50011() { request50010(); ... }
template <class Prices>
class SeenPrices : PendingBase {
public:
	/// The function asks the server for them. It is called by itself when somebody wants to pay what isn't known, and
	/// when the link was lost, so that nobody is left without an answer.
	explicit SeenPrices(std::function<void()> newAsk = nullptr)
	    : ask(std::move(newAsk)) {}

	/// The server has told them, and the screen shows them now. What comes before the answer to the latest spending was
	/// true before it, and is no longer known: look whether they are before you read them.
	void told(Prices prices) {
		used = true;
		if (!the<GameNet>().isWaiting(behind, last)) known = std::move(prices);
	}
	/// Something else than a spending of one's own may have changed them, as the end of the day. Ask anew.
	void forget() { known.reset(); }

	explicit operator bool() const { return known.has_value(); }
	/// Whether they are known; else they are asked for.
	bool areKnown() {
		if (!known) askOnce();
		return known.has_value();
	}
	const Prices* operator->() const { return &*known; }
	const Prices& operator*() const { return *known; }

	/// Calls a function with the prices that were shown, which sends the order and returns whether that went out. False
	/// when it didn't, or when the prices are unknown, which are asked for then.
	template <class Send>
	bool spend(Send&& send) {
		if (!areKnown()) return false;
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
		return (!known || known == asked) && spend(std::forward<Send>(send));
	}

private:
	/// The link was lost, and with it perhaps the answer to a spending. What is asked now goes out with the next link.
	void clear() override {
		forget();
		if (std::exchange(used, false) && ask) ask();
	}
	void goOn() override {}
	void askOnce() {
		auto& net = the<GameNet>();
		if (!ask || (question > 0 && net.isWaiting(question - 1, question))) return;
		ask();
		question = net.latestRequest();
	}

	std::function<void()> ask;
	std::optional<Prices> known;
	/// Whether they were told since the link is there.
	bool used = false;
	/// The number of the latest question.
	uint64_t question = 0;
	/// The numbers of the requests that the latest spending sent: those behind the first, up to the last.
	uint64_t behind = 0, last = 0;
};

} // namespace mirevale
