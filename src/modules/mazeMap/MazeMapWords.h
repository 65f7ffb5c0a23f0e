/*
 * Defines one compile-time text table that all files including this one share.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::mazeMap {

inline constexpr TextTable MazeMapWords{"MazeMapWords"};

} // namespace mirevale::mazeMap
