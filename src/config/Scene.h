#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A map of the campaign: one town and who lives around it.
struct SceneRow {
	int id = 0;
	std::string name = "云深处";
	int capture = 1; ///< The region, 1 to 4.
	int icon = 100;  ///< Its landscape.
	int lv_down = 1, lv_up = 5;
	int type = 1;
	std::vector<int> wild; ///< The pets that the idle battle meets here.
	int boss = 0;          ///< The pet that drank too much and became the map's boss.
	std::string boss_name;

	int key() const { return id; }
	/// The row of Mon for the pet at this place of `wild`, counted from 1, and for the boss.
	int monster(int place) const { return 10000 + (id - 100) * 10 + place; }
	int bossMonster() const { return monster(9); }
	/// Whether a row of Mon is that of a pet whom the idle battle meets somewhere.
	static bool isWild(int monster) { return monster / 1000 == 10 && monster % 10 < 9; }
	bool isSound() const { return id >= 100 && wild.size() < 9; }
	FIELDS(id, name, capture, icon, lv_down, lv_up, type, wild, boss, boss_name);
	/// Gives the maps their levels, in the order of their ids.
	static void expand(Rows<SceneRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"scene", "Scene", SceneRow> Scene;

/// One of the regions that the maps belong to, numbered from 1.
struct RegionRow {
	std::string name = "云深处";
	std::string desc;

	FIELDS(name, desc);
};

inline constexpr Table<"scene", "Region", RegionRow> Region;

} // namespace mirevale::Config
