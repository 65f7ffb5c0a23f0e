#pragma once

#include "core/EventSystem.h"
#include "engine/net/Key.h"

#include <string>

namespace mirevale::GlobalEventType {

/// The own role is in the game: each feature asks for what it always has to know.
inline constexpr EventId<> ROLE_ENTERED;
/// The main role's data changed.
inline constexpr EventId<> FIGURE_UPDATE;
/// Coins, diamonds, popularity or honour changed.
inline constexpr EventId<> COIN_AND_GOLD_UPDATE;
/// The role gained a level. Its new attributes come at the end of the battle.
inline constexpr EventId<> ROLE_UP_LEVEL;
/// The player takes part in the chat from now on, or no longer.
inline constexpr EventId<> FIGHT_SETTINGS;
/// The player wants to see who somebody is, and whether that one comes from far away.
inline constexpr EventId<Key, bool> PLAYER_WANTED;
/// The server has credited a payment, told by its order.
inline constexpr EventId<std::string> PAYMENT_CREDITED;

} // namespace mirevale::GlobalEventType
