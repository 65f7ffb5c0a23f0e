#pragma once

#include "config/Table.h"

namespace mirevale::Config {

/// So many items of a type; a type below 10 stands for a pet with at least so many stars.
struct AwakenNeed {
	int type_id = 0, num = 1;

	bool isPet() const { return type_id < 10; }
	FIELDS(type_id, num);
};

/// What each of the ten steps towards an awakened star takes; row n leads to a pet's n-th.
struct AwakenRow {
	int coins = 0;
	std::vector<AwakenNeed> materials; ///< Four, which the player sees around the pet.
	int bells = 0;                     ///< Awakening bells.
	int cores = 0;                     ///< Cores of the pet's element, for the last step alone.

	FIELDS(coins, materials, bells, cores);
};
inline constexpr Table<"awaken", "Awaken", AwakenRow> Awaken;

/// A talent that wakes in every pet at an awakening level, which is ten times the stars plus the steps.
struct AwakenTalentRow {
	int level = 0;
	int talent = 0; ///< Its row of Talent.

	FIELDS(level, talent);
};
inline constexpr Table<"awaken", "AwakenTalent", AwakenTalentRow> AwakenTalent;

} // namespace mirevale::Config
