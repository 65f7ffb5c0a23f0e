#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable uitools_lang{"uitools_lang"};

} // namespace mirevale
