#pragma once

#include "core/EventSystem.h"

namespace mirevale::friends {

/// One of the lists that the friends' screen shows has come.
inline constexpr EventId<> FRIEND_LISTS;
/// Players to get to know have come.
inline constexpr EventId<> FRIENDS_FOUND;
/// Somebody has asked for friendship or sent a gift.
inline constexpr EventId<> FRIEND_WAITS;

} // namespace mirevale::friends
