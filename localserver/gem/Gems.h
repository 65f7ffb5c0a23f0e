#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

namespace localserver {

/// The gems of a trainer's ten badges.
struct GemState {
	static constexpr const char* name = "gems";
	struct Gem {
		int level = 0, exp = 0;
		void fields(auto&& field) {
			field("level", level);
			field("exp", exp);
		}
	};
	/// Three of each badge, those of the first badge first.
	std::vector<Gem> gems;

	/// The gem of a badge, 1 to 10, in a slot, 1 to 3.
	Gem& at(int badge, int slot);
	int total(int badge);

	void begin(Player& player);
	void fields(auto&& field) { field("gems", gems); }
};

/// What the badges give to somebody of a level: whoever isn't grown up yet takes in as many per cent as it has levels.
mirevale::Config::GoodsAttributes badgeBonus(const Player& player, int level);

} // namespace localserver
