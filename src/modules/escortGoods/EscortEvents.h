#pragma once

#include "core/EventSystem.h"

namespace mirevale::escortGoods {

/// How things stand for the player at sea, and what they cost, has come.
inline constexpr EventId<> ESCORT_STATE;
/// The ships on the sea have come.
inline constexpr EventId<> ESCORT_SHIPS;
/// Who robbed whom, and which friends need help, has come.
inline constexpr EventId<> ESCORT_RECORDS;
inline constexpr EventId<> ESCORT_RESCUES;

} // namespace mirevale::escortGoods
