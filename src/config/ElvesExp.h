#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// What a pet of a level needs to reach the next one. The data file gives some points of the curve.
struct ElvesExpRow {
	int64_t exp = 0; ///< Beyond 32 bits when summed.

	FIELDS(exp);
	static void expand(Rows<ElvesExpRow>& rows, const nlohmann::json& rules);
};

/// One row a level; the number of rows is the highest level.
inline constexpr Table<"elves_exp", "ElvesExp", ElvesExpRow> ElvesExp;

} // namespace mirevale::Config
