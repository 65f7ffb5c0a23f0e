#pragma once

#include "core/EventSystem.h"

namespace mirevale::guild {

/// The player is in no guild (any more), or in another one: nothing that was known of the former one holds.
inline constexpr EventId<> GUILD_LEFT;

} // namespace mirevale::guild
