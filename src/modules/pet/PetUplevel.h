#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet::PetEventType {

/// What a pet would be one level higher.
inline constexpr EventId<const PetVo&> PET_EAT_REVIEW;

} // namespace mirevale::pet::PetEventType
