#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable furnace_lang{"furnace_lang"};

} // namespace mirevale
