#pragma once

#include "core/EventSystem.h"

namespace mirevale::perPet {

/// The levels are known, the groups of the chosen one, its pets, and who waits in the next group.
inline constexpr EventId<> TRIAL_LEVELS, TRIAL_GROUPS, TRIAL_PETS, TRIAL_MONSTERS;
/// The chest was opened: an item and how many.
inline constexpr EventId<int, int> TRIAL_CHEST;

} // namespace mirevale::perPet
