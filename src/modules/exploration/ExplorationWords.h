/*
 * Holds the table from which the voyage code takes its texts.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::exploration {

inline constexpr TextTable ExplorationWords{"ExplorationWords"};

} // namespace mirevale::exploration
