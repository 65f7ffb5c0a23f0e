#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// A battle report was read: the win rate that it tells, in per cent.
inline constexpr EventId<int> COPY_RATE;

} // namespace mirevale::GlobalEventType
