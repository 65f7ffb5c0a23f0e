#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable guardian_lang{"guardian_lang"};

} // namespace mirevale
