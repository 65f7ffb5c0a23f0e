#pragma once

#include "localserver/Player.h"

namespace localserver {

class Game;

/// What a player has from cards that last for some time.
struct CardState {
	static constexpr const char* name = "cards";
	/// The last day on which the month card brings diamonds, and the latest on which it has.
	int lastDay = 0, paidDay = 0;
	/// When the VIP level of a trial card ends; 0 without one.
	int64_t trialEnd = 0;

	FIELDS(lastDay, paidDay, trialEnd);
};

/// Starts a month card, or goes on with one, for whoever has paid for it, and gives what it brings at once.
void sellMonthCard(Game& game, Player& player);
/// Whether the month card has so many days left that no other can be used.
bool monthCardLasts(const Game& game, const Player& player);
/// Uses a month card from the bag: starts it, or goes on with one that ends soon; false while it lasts.
bool useMonthCard(Game& game, Player& player, int count);
/// Starts a trial of VIP; false for somebody who is VIP.
bool useTrialCard(const Game& game, Player& player, int count);
/// Sends the day's diamonds and ends a trial whose time has come.
void updateCards(Game& game, Player& player);

} // namespace localserver
