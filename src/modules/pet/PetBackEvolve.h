#pragma once

#include "core/EventSystem.h"
#include "modules/bag/BaseGoods.h"
#include "modules/pet/PetVo.h"

#include <vector>

namespace mirevale::pet {

/// What comes back when a pet's last step is undone.
struct BackEvolveReview {
	/// The type and the stars of the pet that had been used up.
	int pet_type_id = 0, star = 0;
	int coins = 0;
	/// Types of items and how many.
	std::vector<std::pair<int, int>> goods_arr;
	/// The diamonds for which all of it comes back, and not only a part.
	int golds = 0;
	/// The pet as it will be.
	PetVo info;
};

namespace PetEventType {

inline constexpr EventId<const BackEvolveReview&> PET_BACK_EVOLVE_REVIEW;
/// A pet has gone a step back: its new record, and all that has come back.
inline constexpr EventId<const PetVo&, const std::vector<bag::BaseGoods>&> PET_BACK_EVOLVE;
/// The step back was refused, which the player was told.
inline constexpr EventId<> PET_BACK_EVOLVE_REFUSED;

} // namespace PetEventType

} // namespace mirevale::pet
