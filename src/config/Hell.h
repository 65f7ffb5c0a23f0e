#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A floor of the boss tower; the floors are numbered from 1.
struct HellRow {
	std::string boss_name = "说不清的梦";
	std::string desc;
	int icon = 0;  ///< The pet whose picture the nightmare borrows.
	int type = 1;  ///< The difficulty, 1 to 4.
	int level = 1; ///< The level of the boss.

	/// The row of Mon for the boss of a floor.
	static int monster(int floor) { return 11000 + floor; }
	FIELDS(boss_name, desc, icon, type, level);
	/// Lets the levels rise evenly from the first floor to the last.
	static void expand(Rows<HellRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"hell", "Hell", HellRow> Hell;

} // namespace mirevale::Config
