#pragma once

#include "core/EventSystem.h"

namespace mirevale::challenges {

/// The player looks at all challenges: whose prizes wait can ask for them, so that its tile is marked.
inline constexpr EventId<> CHALLENGES_OPENED;

} // namespace mirevale::challenges
