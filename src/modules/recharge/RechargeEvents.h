#pragma once

#include "core/EventSystem.h"

namespace mirevale::recharge {

/// The top-up list has come.
inline constexpr EventId<> CHARGE_LIST;
/// The VIP level, what was bought for it, or the time of a trial card.
inline constexpr EventId<> VIP_STATE;

} // namespace mirevale::recharge
