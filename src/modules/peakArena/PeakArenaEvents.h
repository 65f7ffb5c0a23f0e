#pragma once

#include "core/EventSystem.h"

/// What the tower ladder tells.
namespace mirevale::peakArena {

/// The player's floor has come, with who else is there.
inline constexpr EventId<> PEAK_FLOOR;
/// The ranking has come.
inline constexpr EventId<> PEAK_RANK;
/// The log of the player's fights has come.
inline constexpr EventId<> PEAK_LOG;

} // namespace mirevale::peakArena
