#pragma once

#include "core/EventSystem.h"

namespace mirevale::dailyGift {

/// The server told which gifts there are.
inline constexpr EventId<> DAILY_GIFT_LIST;

} // namespace mirevale::dailyGift
