#pragma once

#include "core/EventSystem.h"

/// What the arena tells.
namespace mirevale::arena {

/// The own place and the opponents have come.
inline constexpr EventId<> ARENA_INFO;
/// There are so many challenges left today.
inline constexpr EventId<int> ARENA_TIMES;
/// The honour shop has new offers.
inline constexpr EventId<> ARENA_SHOP;

} // namespace mirevale::arena
