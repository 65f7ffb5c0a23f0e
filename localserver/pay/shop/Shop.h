#pragma once

#include "localserver/Player.h"

namespace localserver {

class Game;

/// An offer of the mystery shop or of the one for beast souls.
struct ShopOffer {
	int id = 0;
	int type = 0, num = 1;
	int price = 0;
	/// Paid with diamonds; else with coins, or with beast souls.
	bool forDiamonds = false;
	/// The price in per cent of the full one.
	int percent = 100;

	FIELDS(id, type, num, price, forDiamonds, percent);
};

/// What a player has bought, and what is offered to it.
struct ShopState {
	static constexpr const char* name = "shop";
	/// The day that the following are of.
	int day = 0;
	/// How many of each prop, by its row.
	std::map<int, int> props;
	int coinPurchases = 0, soulRefreshes = 0;

	std::vector<ShopOffer> mystery, souls;
	int lastOffer = 0;
	/// When the mystery shop changes by itself, and the luck that grows until it has something rare.
	double mysteryUntil = 0;
	int luck = 10;

	FIELDS(day, props, coinPurchases, soulRefreshes, mystery, souls, lastOffer, mysteryUntil, luck);
};

/// The state with what is counted by day begun anew, if there is a new one.
ShopState& shopOf(const Game& game, Player& player);

// What the shops answer, each in a source file of its own.
void answerMysteryShop(Game& game);
void answerSoulShop(Game& game);
void answerCoinPurchase(Game& game);
void answerBank(Game& game);

} // namespace localserver
