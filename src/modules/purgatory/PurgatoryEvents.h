#pragma once

#include "core/EventSystem.h"

namespace mirevale::purgatory {

/// The server told how far the player has come.
inline constexpr EventId<> TOWER_STATE;

} // namespace mirevale::purgatory
