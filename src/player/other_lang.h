#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable other_lang{"other_lang"};

} // namespace mirevale
