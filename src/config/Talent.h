#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A talent of a pet or of the trainer. The rules of the table give every effect its text and picture.
struct TalentRow {
	int id = 0;
	std::string name = "神秘天赋";
	std::string desc; ///< The effect's text with the value, when the file gives none.
	int icon = 0;     ///< That of the effect, when the file gives none.
	/// What it does: an attribute that grows ("att", "hp_lim" ...), more damage against an element ("against1" ...),
	/// less damage from one ("resist1" ...) or a trick of battle ("combo", "revive" ...).
	std::string effect;
	int value = 0; ///< How much, in per cent.

	int key() const { return id; }
	FIELDS(id, name, desc, icon, effect, value);
	/// Makes the ranks of the blessings and the levels of the trainer's tree, then fills texts and pictures.
	static void expand(Rows<TalentRow>& rows, const nlohmann::json& rules);
};

inline constexpr Table<"talent", "Talent", TalentRow> Talent;

/// A place of the trainer's talent tree. Its levels are rows of Talent.
struct TalentTreeRow {
	int page = 1; ///< 1 attack, 2 defence, 3 common.
	int pos = 1;  ///< 1 to 20, four in a row.
	std::string name;
	std::string effect;
	int value = 1; ///< What every level adds, in per cent.
	int front = 0; ///< The place that must be learned first, or 0.

	static constexpr int levels = 5;
	int talent(int level) const { return talent(page, pos, level); }
	static int talent(int page, int pos, int level) { return 20000 + page * 1000 + pos * 10 + level; }
	bool isSound() const { return page >= 1 && page <= 3 && pos >= 1 && pos <= 20; }
	FIELDS(page, pos, name, effect, value, front);
};

inline constexpr Table<"talent", "TalentTree", TalentTreeRow> TalentTree;

} // namespace mirevale::Config
