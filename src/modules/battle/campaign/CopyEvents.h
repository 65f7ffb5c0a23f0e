#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The server told on which map the idle battle runs.
inline constexpr EventId<int> COPY_NAME;

} // namespace mirevale::GlobalEventType
