#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The player's pets have changed: who fights, who rests, what they are worth.
inline constexpr EventId<> PET_LIST_NEW;

} // namespace mirevale::GlobalEventType

namespace mirevale::PetEventType {

/// A pet wears something new.
inline constexpr EventId<> PET_EQUIP_UP;
/// The player has locked a pet, or opened its lock.
inline constexpr EventId<> PET_LOCKED;

} // namespace mirevale::PetEventType
