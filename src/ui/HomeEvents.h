#pragma once

#include "core/EventSystem.h"

namespace mirevale {

/// The home screen opens: each feature asks the server for what the player sees of it there. The value says whether it
/// is the first time after a login, for what need not be asked every time.
/// The player sees the home screen: when it has opened, and every five minutes from then on. Each feature asks the
/// server for what there is of it.
inline constexpr EventId<> HOME_SEEN;
inline constexpr EventId<bool> HOME_OPENED;
/// It is time to ask for letters and gifts: at once when the home screen first opens, but a new role has a minute to
/// look around.
inline constexpr EventId<> GIFTS_WANTED;
/// The home screen has been open for another five minutes.
inline constexpr EventId<> HOME_STILL_OPEN;

} // namespace mirevale
