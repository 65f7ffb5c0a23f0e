#pragma once

#include "localserver/social/treasureShips/TreasureShips.h"

namespace localserver {

/// In seconds: how long a voyage takes, and how long friends can get the loot back.
constexpr int voyage = oneHour, rescueTime = 900;
/// Whether somebody has reached the level at which players sail.
bool maySail(const Player& player);
/// Loot of this type is money; all other is crystals.
constexpr int coinGoods = 1000;

/// Everything that sails, and what is going on around it.
struct Sea {
	static constexpr const char* name = "sea";
	struct Ship {
		int owner = 0;
		int grade = 1;
		/// What it carries.
		int goods = 1000, amount = 0;
		double until = 0;
		/// How often it can still be robbed, and when it was attacked last.
		int robs = 2;
		double attacked = 0;
		FIELDS(owner, grade, goods, amount, until, robs, attacked);
	};
	std::vector<Ship> ships;

	/// A ship that was robbed, for as long as friends can get the loot back.
	struct Robbery {
		int victim = 0, robber = 0;
		double time = 0;
		int goods = 1000, amount = 0;
		FIELDS(victim, robber, time, goods, amount);
	};
	std::vector<Robbery> robberies;

	/// Until when the cards work that somebody has used for all, and the days on which they were used.
	double sunshineUntil = 0, doubleUntil = 0;
	int sunshineDay = 0, doubleDay = 0;

	Ship* find(int owner);
	FIELDS(ships, robberies, sunshineUntil, doubleUntil, sunshineDay, doubleDay);
};

/// What a voyage brings a player. The kinds are 1 for coins and 2 for crystals, the grades 1 to 3.
Goods cargoOf(const Player& player, int kind, int grade);
/// Has a player's ship set sail, or be at sea since some seconds ago.
void setSail(Game& game, Player& player, int kind, int grade, double ago = 0);
/// Has one player rob another's ship, after the battle was won, and tells what it gets; the friends of the robbed one
/// can help.
Goods rob(Game& game, Player& robber, Sea::Ship& ship);

/// Keeps the sea full of invented players' ships.
void fillSea(Game& game);
/// Brings home whose time has come, after so many seconds.
void sailOn(Game& game, int seconds);
/// Invented pirates rob somebody now and then, also friends of the players, and friends help.
void sendPirates(Game& game);

} // namespace localserver
