#pragma once

#include "core/EventSystem.h"
#include "modules/pet/PetVo.h"

namespace mirevale::pet::PetEventType {

/// A super-evolved pet has other talents.
inline constexpr EventId<const PetVo&> PET_TALENT_REFINE;

} // namespace mirevale::pet::PetEventType
