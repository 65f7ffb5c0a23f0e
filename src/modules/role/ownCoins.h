#pragma once

#include <cstdint>

namespace mirevale::role {

/// The player's coins; none before its role has arrived.
int64_t ownCoins();

} // namespace mirevale::role
