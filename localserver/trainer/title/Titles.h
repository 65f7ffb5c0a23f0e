#pragma once

#include "config/Goods.h"
#include "localserver/Player.h"

#include <set>

namespace localserver {

/// The titles and badges that a player has won, and the one of each that it wears.
struct TitleState {
	static constexpr const char* name = "titles";
	struct Kind {
		std::set<int> won;
		int worn = 0;
		FIELDS(won, worn);
	};
	Kind titles, badges;

	/// Gives an invented player what somebody of its level has won.
	void begin(Player& player);
	FIELDS(titles, badges);
};

/// Gives a player a title or a badge, or takes a title away, and tells the client. What it has won already it keeps
/// silently.
void winTitle(Player& player, int type);
void loseTitle(Player& player, int type);
void winBadge(Player& player, int type);
/// Has a player hold a title just while it is deserved, as for a place in a ranking.
void holdTitle(Player& player, int type, bool deserved);
/// Tells a player of the titles that levels above the former one have brought.
void tellLevelTitles(Player& player, int before);
/// Gives a player the titles for as many pets as it has. They stay when pets are used up.
void winPetTitles(Player& player);

/// What one title adds to the pets of whoever has won it.
Config::GoodsAttributes titleBonus(int type);
/// What all that a player has won adds to its pets; the badge that it wears adds more.
Config::GoodsAttributes titleBonus(const Player& player);

} // namespace localserver
