#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// Items of one type that something takes.
struct ElvesNeed {
	int type_id = 0, num = 0;

	FIELDS(type_id, num);
};

/// What evolving takes in each form of a pet. The forms count from 1; from the 4th on they are super-evolved.
struct ElvesFormRow {
	int coins = 0;                ///< For a step, for each of the pet's stars.
	int golds = 0;                ///< Diamonds that get all of the following back when that step is undone.
	std::vector<ElvesNeed> goods; ///< What the step into the next form takes besides.
	int cores = 0;                ///< The same: cores of the pet's element.

	FIELDS(coins, golds, goods, cores);
};

inline constexpr Table<"elves", "ElvesForm", ElvesFormRow> ElvesForm;

} // namespace mirevale::Config
