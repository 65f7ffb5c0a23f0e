#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// A way to draw inscriptions.
struct SkillDrawRow {
	int kind = 0;
	int price = 0; ///< In diamonds.
	int free = 0;  ///< How often a day it costs nothing.
	/// How many of a thousand inscriptions are of the first, the second and each further level.
	std::vector<int> levels;
	int extra = 0;        ///< An item that comes with some draws.
	int extra_chance = 0; ///< With how many of a thousand.

	int key() const { return kind; }
	FIELDS(kind, price, free, levels, extra, extra_chance);
};

inline constexpr Table<"skill_cost", "SkillDraw", SkillDrawRow> SkillDraw;

} // namespace mirevale::Config
