#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// One thing in a gift.
struct GiftItem {
	int type_id = 0, num = 1;
	int job = 0;                     ///< Above 0, only this job gets it.
	int god_equip = 0, god_star = 0; ///< Above 0 for a piece of god equipment.
	int level = 0;                   ///< Stars of a pet, or a colour for the name.
	int hidden = 0;                  ///< Set on all things of a gift that doesn't tell what it holds.

	FIELDS(type_id, num, job, god_equip, god_star, level, hidden);
};

/// What a gift holds. Each gift with a name is an item of the same id too.
struct GiftRow {
	int id = 0;
	std::string name;
	std::string desc; ///< Without one, the item tells the contents.
	int color = 2;
	int type = 5, subtype = 0; ///< Kind of the item; type 5 with subtype 2 is a gift with a time limit.
	int pick = 0;              ///< How many of the things are drawn by chance; 0 gives all.
	std::vector<GiftItem> goods;

	int key() const { return id; }
	FIELDS(id, name, desc, color, type, subtype, pick, goods);
	static void expand(Rows<GiftRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"gift", "Gift", GiftRow> Gift;

} // namespace mirevale::Config
