#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable fight_lang{"fight_lang"};

} // namespace mirevale
