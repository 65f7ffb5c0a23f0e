#pragma once

#include "core/EventSystem.h"

namespace mirevale {

/// The home screen has opened. The value says whether it is the first time after a login.
inline constexpr EventId<bool> HOME_OPENED;
/// The player sees the home screen: when it has opened, and every five minutes from then on. Each feature asks the
/// server for what there is of it.
inline constexpr EventId<> HOME_SEEN;
/// It is time to ask for letters and gifts: at once when the home screen first opens, but a new role has a minute to
/// look around.
inline constexpr EventId<> GIFTS_WANTED;

} // namespace mirevale
