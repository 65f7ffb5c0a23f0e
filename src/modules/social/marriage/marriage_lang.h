#pragma once

#include "language/TextTable.h"

namespace mirevale::marriage {

inline constexpr TextTable marriage_lang{"marriage_lang"};

} // namespace mirevale::marriage
