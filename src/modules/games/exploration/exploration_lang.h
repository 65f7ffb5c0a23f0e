#pragma once

#include "language/TextTable.h"

namespace mirevale::exploration {

inline constexpr TextTable exploration_lang{"exploration_lang"};

} // namespace mirevale::exploration
