#pragma once

#include "core/EventSystem.h"
#include "modules/bag/BaseGoods.h"
#include "modules/pet/PetVo.h"

#include <vector>

namespace mirevale::pet::PetEventType {

/// What a pet's rebirth gives back.
inline constexpr EventId<const PetVo&, const std::vector<bag::BaseGoods>&> PET_REBORN_PREVIEW;
/// This pet was reborn.
inline constexpr EventId<const PetVo&> PET_REBORN_RESULT;

} // namespace mirevale::pet::PetEventType
