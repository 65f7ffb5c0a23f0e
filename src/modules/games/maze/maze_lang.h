/*
 * Names the table from which the maze's texts are read.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::maze {

inline constexpr TextTable maze_lang{"maze_lang"};

} // namespace mirevale::maze
