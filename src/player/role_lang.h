#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable role_lang{"role_lang"};

} // namespace mirevale
