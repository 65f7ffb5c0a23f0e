/*
 * Sells rebirths for coins and turns their number into attribute bonuses. Message 32000 raises
 * player.turn, and rebirthBonus works from that same counter, so the bonus itself is not stored.
 */
#include "localserver/trainer/rebirth/Rebirth.h"

#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

namespace {

/// Has the player reborn for coins; what 32000 answers.
int rebirth(Player& player) {
	enum { Done = 1, LevelTooLow, NoCoins, MostReached };
	constexpr int prices[] = {5'000'000, 30'000'000, 80'000'000};
	// This comes first because turn indexes prices below: turns 0 to 2 can buy, and turn 3 stops
	// here.
	if (player.turn >= std::ssize(prices)) return MostReached;
	if (!player.mayOpen("rebirth.button")) return LevelTooLow;
	if (!pay(player, {.coins = prices[player.turn]})) return NoCoins;
	++player.turn;
	return Done;
}

} // namespace

Config::GoodsAttributes rebirthBonus(const Player& player) {
	// Most goes to the attribute of the job.
	constexpr int main = 300, other = 100, constitution = 200;
	Config::GoodsAttributes all;
	// With turn 2 and job 1, forza gets 600, agile and wit get 200 each, and thew gets 400.
	all.forza = player.turn * (player.job == 1 ? main : other);
	all.agile = player.turn * (player.job == 2 ? main : other);
	all.wit = player.turn * (player.job == 3 ? main : other);
	all.thew = player.turn * constitution;
	return all;
}

void rebirthModule(Game& game) { game.order(32000, rebirth); }

} // namespace localserver
