#pragma once

#include "language/TextTable.h"

namespace mirevale::peakArena {

/// The texts of the tower ladder, all in its list "content".
inline constexpr TextTable PeakArenaWords{"PeakArenaWords"};

} // namespace mirevale::peakArena
