#pragma once

#include "language/TextTable.h"

namespace mirevale::treasureShips {

inline constexpr TextTable treasureShips_lang{"treasureShips_lang"};

} // namespace mirevale::treasureShips
