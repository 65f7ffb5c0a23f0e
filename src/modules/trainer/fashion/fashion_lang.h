#pragma once

#include "language/TextTable.h"

namespace mirevale::fashion {

inline constexpr TextTable fashion_lang{"fashion_lang"};

} // namespace mirevale::fashion
