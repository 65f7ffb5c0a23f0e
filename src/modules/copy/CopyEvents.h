#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The server told how the campaign stands: first the map where the idle battle runs, then the newest one that is open.
inline constexpr EventId<int> COPY_NAME, COPY_MAX;

} // namespace mirevale::GlobalEventType
