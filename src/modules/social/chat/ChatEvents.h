#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// Somebody has said something to all servers. The mark "crossChat" is lit until the player reads it.
inline constexpr EventId<> NEW_CROSS_CHAT;

} // namespace mirevale::GlobalEventType
