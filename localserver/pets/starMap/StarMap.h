#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// The item that stars are lit with.
inline constexpr int starDust = 1030;

/// How many stars each pet of a player has lit. They come in maps of three, one after another.
struct StarMapState {
	static constexpr const char* name = "starMap";
	std::map<engine::Key, int> lit;
	/// How many attempts the player makes at once.
	int batch = 10;

	/// Lights what the pets of an invented player have.
	void begin(Player& player);
	FIELDS(lit, batch);
};

/// What the stars that a pet has lit add to it.
Config::GoodsAttributes starMapBonus(const Player& player, const engine::Key& pet);
/// Puts out the stars of a pet that is gone for good. Returns the dust that they were lit with, without the attempts
/// that failed.
int takeStars(Player& player, const engine::Key& pet);

} // namespace localserver
