#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// A trainer's magic treasure, which grows star by star.
struct TreasureState {
	static constexpr const char* name = "treasure";
	static constexpr int starsOfLevel = 10, highestLevel = 12, mostStars = starsOfLevel * highestLevel;

	/// All stars that it has ever got: ten make a level.
	int stars = 0;
	/// Experience towards the next star.
	int exp = 0;
	/// The day of the last free try.
	int freeDay = 0;

	int level() const { return std::min(1 + stars / starsOfLevel, highestLevel); }
	bool complete() const { return stars >= mostStars; }
	/// What the next star takes; 0 when there is none.
	int need() const { return complete() ? 0 : 100 + 30 * stars + 3 * stars * stars; }
	/// What all the stars that are left take.
	int64_t missing() const;
	/// Adds experience and the stars that come of it.
	void grow(int64_t gained);

	void begin(Player& player);
	FIELDS(stars, exp, freeDay);
};

/// The level that others see; 0 for a trainer who is too young for a treasure.
int treasureLevel(const Player& player);
/// What the treasure gives to each pet that fights.
Config::GoodsAttributes treasureBonus(const Player& player);

} // namespace localserver
