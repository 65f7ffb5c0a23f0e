#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The main role's data changed.
inline constexpr EventId<> FIGURE_UPDATE;
/// Coins, diamonds, popularity or honour changed.
inline constexpr EventId<> COIN_AND_GOLD_UPDATE;
/// The role gained a level. Its new attributes come at the end of the battle.
inline constexpr EventId<> ROLE_UP_LEVEL;
/// The player takes part in the chat from now on, or no longer.
inline constexpr EventId<> FIGHT_SETTINGS;
/// The server's time: what it was asked for, and the seconds since 1970.
inline constexpr EventId<int, int> GET_SERVER_TIME;

} // namespace mirevale::GlobalEventType
