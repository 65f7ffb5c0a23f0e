#pragma once

#include "core/EventSystem.h"
#include "modules/starMap/StarMapVo.h"

namespace mirevale::starMap {

/// A pet's star map arrived.
inline constexpr EventId<> STAR_MAP;
/// A star that the player has tried to light shines; it is told by its id.
inline constexpr EventId<int> STAR_LIT;
/// Many attempts at once are over.
inline constexpr EventId<const StarReport&> STAR_REPORT;

} // namespace mirevale::starMap
