/*
 * Gives the treasure's code one shared handle to its text table.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::treasure {

inline constexpr TextTable treasure_lang{"treasure_lang"};

} // namespace mirevale::treasure
