#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// Somebody to fight who is no player's pet. Most rows follow from Scene and Hell, whose rows tell their ids; the file
/// holds the others. A battle derives a monster's numbers from its level, its bias and whether it is a boss.
struct MonRow {
	int id = 0;
	std::string name; ///< That of the pet it looks like when the file names none.
	int icon = 0;     ///< The pet it looks like.
	int boss = 0;     ///< 1 for a boss.
	int level = 1;
	int attr_type = 3; ///< The bias: 1 strong attack, 2 strong defence, 3 balanced.
	int hurt_type = 1; ///< 1 physical, 2 magic.
	int race = 1;      ///< The element, as for pets.
	int kind = 0;

	int key() const { return id; }
	FIELDS(id, name, icon, boss, level);
	static void expand(Rows<MonRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"mon", "Mon", MonRow> Mon;

} // namespace mirevale::Config
