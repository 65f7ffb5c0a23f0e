#pragma once

#include "language/TextTable.h"

namespace mirevale::badge {

inline constexpr TextTable badge_lang{"badge_lang"};

} // namespace mirevale::badge
