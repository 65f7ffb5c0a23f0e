#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// Letters wait for the player.
inline constexpr EventId<> MAIL_NEW_SIGN;
/// There are no letters any more.
inline constexpr EventId<> MAIL_NONE;
/// The server told which letters there are.
inline constexpr EventId<> MAIL_LIST;

} // namespace mirevale::GlobalEventType
