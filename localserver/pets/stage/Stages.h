#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

#include <array>

namespace localserver {

struct Pet;

/// A battle platform, which strengthens the pet that stands on it.
struct Platform {
	static constexpr int highestLevel = 400, highestStar = 7, highestStrength = 10;
	/// What each strengthening adds.
	static constexpr int strengthPercent = 4;

	/// 0 until it is activated.
	int level = 0;
	int star = 0, strength = 0;

	/// What it gives: a little more with each level, and the same in per cent more with each star and strengthening.
	Config::GoodsAttributes bonus() const;
	FIELDS(level, star, strength);
};

/// The platforms of a player's team. The first belongs to whoever fights at the first of the taken positions, and so
/// on.
struct StageState {
	static constexpr const char* name = "stages";
	std::array<Platform, 6> platforms;

	/// Gives an invented player what somebody of its level has raised.
	void begin(Player& player);
	FIELDS(platforms);
};

/// The platform below a pet; one that gives nothing below those that don't fight.
Platform platformOf(const Player& player, const Pet& pet);

} // namespace localserver
