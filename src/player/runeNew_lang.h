#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable runeNew_lang{"runeNew_lang"};

} // namespace mirevale
