#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetVo.h"

#include <vector>

namespace mirevale::pet::PetEventType {

/// What a composition would make and take: the new pet's stars, and coins.
inline constexpr EventId<int, int> PET_COMPOSE_REVIEW;
/// The new pets of a composition; none when it was refused.
inline constexpr EventId<const std::vector<PetVo>&> PET_COMPOSE;

} // namespace mirevale::pet::PetEventType
