#pragma once

#include "core/EventSystem.h"

namespace mirevale {

/// Midnight has passed while the player is in the game. A screen that shows what there is so often a day asks anew.
inline constexpr EventId<> NEW_DAY;

} // namespace mirevale
