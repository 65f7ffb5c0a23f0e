#pragma once

#include "core/EventSystem.h"

namespace mirevale::tianGong {

/// There is news of the evening, of the registration, of the player's own duels, and of the ranking.
inline constexpr EventId<> ARMY_DUELS, ARMY_JOINED, ARMY_LOG, ARMY_RANK;

} // namespace mirevale::tianGong
