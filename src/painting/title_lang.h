#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable title_lang{"title_lang"};

} // namespace mirevale
