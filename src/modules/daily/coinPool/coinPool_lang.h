#pragma once

#include "language/TextTable.h"

namespace mirevale::coinPool {

inline constexpr TextTable coinPool_lang{"coinPool_lang"};

} // namespace mirevale::coinPool
