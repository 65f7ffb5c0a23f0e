#pragma once

#include "core/EventSystem.h"

namespace mirevale::lottery {

/// What the server tells of summoning has come: prices, charms, free summons.
inline constexpr EventId<> LOTTERY_STATE;

} // namespace mirevale::lottery
