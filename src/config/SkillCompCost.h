#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// The coins that merging inscriptions into one of this level costs.
struct SkillCompCostRow {
	int level = 0, cost_coin = 0;

	int key() const { return level; }
	FIELDS(level, cost_coin);
};

inline constexpr Table<"skill_cost", "SkillCompCost", SkillCompCostRow> SkillCompCost;

} // namespace mirevale::Config
