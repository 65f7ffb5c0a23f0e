#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// One form of a pet species. A family has three forms with ids in a row.
struct ElvesRow {
	int id = 0;
	std::string name = "神秘精灵";
	std::string desc = "它还没有告诉任何人自己是谁。";
	int kind = 0;           ///< The family, counted from 1.
	int fate_type = 1;      ///< The element: 1 electric, 2 fire, 3 water, 4 earth, 5 poison.
	int attr_type = 3;      ///< 1 strong attack, 2 strong defence, 3 balanced.
	int hurt_type = 1;      ///< 1 physical, 2 magic.
	int quality = 1;        ///< Quality colour of the pet as an item, 1 to 5.
	int fate_talent_id = 0; ///< The talent that the species is born for.
	int is_god = 0;         ///< 1 yellow and 3 red divine glow, 0 none.
	int is_super = 0;       ///< 1 when the family is reached by super evolution only.
	int from = 0;           ///< The family whose last form becomes this one then.
	int is_wild = 0;        ///< 1 when the family is only ever fought.
	int icon = 0;           ///< Its picture; its own id when the file names none.

	int key() const { return id; }
	/// Whether it can come to a player by itself. All others are what pets become, or never join anybody.
	bool canJoin() const { return id % 3 == 1 && !is_super && !is_wild; }
	static void expand(Rows<ElvesRow>& rows, const nlohmann::json&) {
		for (const ElvesRow& row : rows.all())
			if (!row.icon) rows.find(row.id)->icon = row.id;
	}
	FIELDS(id, name, desc, kind, fate_type, attr_type, hurt_type, quality, fate_talent_id, is_god, is_super, from,
	       is_wild, icon);
};

inline constexpr Table<"elves", "Elves", ElvesRow> Elves;

} // namespace mirevale::Config
