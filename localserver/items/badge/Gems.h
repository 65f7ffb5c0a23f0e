#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// The gems of a trainer's ten badges.
struct GemState {
	static constexpr const char* name = "gems";
	struct Gem {
		int level = 0, exp = 0;
		FIELDS(level, exp);
	};
	/// By ten times the badge, 1 to 10, plus the slot, 1 to 3.
	std::map<int, Gem> gems;

	Gem& at(int badge, int slot) { return gems[10 * badge + slot]; }
	Gem at(int badge, int slot) const {
		auto found = gems.find(10 * badge + slot);
		return found == gems.end() ? Gem() : found->second;
	}
	/// The levels of a badge's gems together.
	int total(int badge) const;

	void begin(Player& player);
	FIELDS(gems);
};

/// What the badges give to each pet and to the trainer: what the gems say.
Config::GoodsAttributes badgeBonus(const Player& player);

} // namespace localserver
