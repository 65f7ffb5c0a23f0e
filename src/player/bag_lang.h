#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable bag_lang{"bag_lang"};

} // namespace mirevale
