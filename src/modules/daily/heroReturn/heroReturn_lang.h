#pragma once

#include "language/TextTable.h"

namespace mirevale::heroReturn {

inline constexpr TextTable heroReturn_lang{"heroReturn_lang"};

} // namespace mirevale::heroReturn
