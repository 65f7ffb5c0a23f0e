#pragma once

#include "core/EventSystem.h"

namespace mirevale::teamBattle {

/// The server told how the event stands, who is in the team that was asked for, and which rounds there were.
inline constexpr EventId<> BATTLE_STATE, BATTLE_TEAM, BATTLE_ROUNDS;

} // namespace mirevale::teamBattle
