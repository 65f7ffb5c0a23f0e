#pragma once

#include "core/EventSystem.h"

namespace mirevale::GlobalEventType {

/// The items of one location arrived.
inline constexpr EventId<int> GOODS_UPDATE;

} // namespace mirevale::GlobalEventType
