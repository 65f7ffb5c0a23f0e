#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The main role's data changed.
inline constexpr EventId<> FIGURE_UPDATE;
/// The server's time: what it was asked for, and the seconds since 1970.
inline constexpr EventId<int, int> GET_SERVER_TIME;

} // namespace mirevale::GlobalEventType
