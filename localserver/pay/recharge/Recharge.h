#pragma once

#include "localserver/Player.h"

#include <set>

namespace localserver {

class Game;

/// An order as the payment service tells it.
struct Order {
	/// Each order is credited once.
	std::string id;
	/// The player, the entry of the top-up list, and what was paid.
	int player = 0, offer = 0, yuan = 0;
};

/// Credits a payment: diamonds or the month card, VIP, and whatever listens to payments. False for an order that is
/// wrong or was credited before.
bool credit(Game& game, const Order& order);
/// The same as if the player had just bought an entry of the list, for tests.
bool credit(Game& game, Player& player, int offer);

/// What a yuan buys, for whatever counts in sums of money.
int diamondsPerYuan();
/// The VIP level that a player has paid for.
int paidVip(const Player& player);

} // namespace localserver
