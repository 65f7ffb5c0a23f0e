#pragma once

#include "localserver/Player.h"

#include <set>

namespace localserver {

class Game;

/// A top-up: an offer that was paid with real money.
struct Payment {
	/// Seconds since 1970.
	double time = 0;
	/// Of the top-up list.
	int offer = 0;
	int yuan = 0;
	/// The diamonds that were bought.
	int golds = 0;

	FIELDS(time, offer, yuan, golds);
};

/// What a player has paid and spent, and on which days it was there: many activities count from one of their own days
/// on.
struct LedgerState {
	static constexpr const char* name = "ledger";
	/// All of them, the latest last.
	std::vector<Payment> payments;
	/// Diamonds that were spent within a minute, by the seconds at which that began.
	std::map<int64_t, int64_t> spent;
	/// Those that were spent since the ledger was last kept, which it does every second.
	int64_t spentNow = 0;
	/// The days (Game::today()) on which the player was in the game.
	std::set<int> days;
	/// When an invented player tops up next.
	double nextPayment = 0;
	/// The present time, once it is known. What was done while the clock was ahead counts as done now, but is saved
	/// with its own time, by which it counts again when the clock gets there.
	double now = 1e11;

	FIELDS(payments, spent, spentNow, days, nextPayment);
};

/// Diamonds that a player has bought since a time (seconds since 1970; 0 for ever).
int64_t paidSince(const Player& player, double time);
/// Diamonds that a player has spent since then.
int64_t spentSince(const Player& player, double time);
/// On how many days a player was there, from one day (Game::today()) on.
int daysSince(const Player& player, int day);
/// The top-ups since a time, the latest last, for what counts single ones.
std::vector<Payment> paymentsSince(const Player& player, double time);

/// Takes diamonds that may still come back: they count as spent when `spend` says so. False when there are too few.
bool setAside(Player& player, int golds);
/// Counts diamonds as spent that were set aside.
void spend(Player& player, int golds);

/// Calls a function with every top-up, when its diamonds are there already. For modules, while they are set up.
void onPayment(Game& game, std::function<void(Player&, const Payment&)> listener);

/// Brings all ledgers up to date, as happens every second: for those who compare them before that.
void keepLedgers(Game& game);

/// For the top-up list: writes a payment down and tells those who listen.
void bookPayment(Game& game, Player& player, const Payment& payment);

} // namespace localserver
