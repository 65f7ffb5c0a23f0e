#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetVo.h"

#include <vector>

namespace mirevale::pet {

/// What a composition would make and take.
struct ComposeReview {
	/// The keys of the pets that would be used up.
	std::vector<Key> pets;
	/// The stars of the new pet.
	int star = 0;
	int coins = 0;
};

namespace PetEventType {

inline constexpr EventId<const ComposeReview&> PET_COMPOSE_REVIEW;
/// The new pets of a composition; none when it was refused.
inline constexpr EventId<const std::vector<PetVo>&> PET_COMPOSE;

} // namespace PetEventType

} // namespace mirevale::pet
