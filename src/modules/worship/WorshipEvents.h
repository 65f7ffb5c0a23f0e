#pragma once

#include "core/EventSystem.h"

namespace mirevale::worship {

/// Who is the king, what flies through its hall, and its gifts have come.
inline constexpr EventId<> WORSHIP_HALL;
inline constexpr EventId<> WORSHIP_BARRAGE;
inline constexpr EventId<> WORSHIP_GIFTS;

} // namespace mirevale::worship
