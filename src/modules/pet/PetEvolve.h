#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetVo.h"

#include <vector>

namespace mirevale::pet {

/// Items that something takes, and how many the player has.
struct Need {
	int type_id = 0, num = 0, own = 0;
};

/// What a pet becomes when it evolves with another one, and what that takes.
struct EvolveReview {
	/// The key of the pet that is used up.
	Key food;
	PetVo pet;
	int coins = 0;
	std::vector<Need> needs;
};

namespace PetEventType {

inline constexpr EventId<const EvolveReview&> PET_EVOLVE_REVIEW;
/// A pet has evolved.
inline constexpr EventId<const PetVo&> PET_EVOLVE;

} // namespace PetEventType

} // namespace mirevale::pet
