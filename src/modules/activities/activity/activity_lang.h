#pragma once

#include "language/TextTable.h"

namespace mirevale::activity {

inline constexpr TextTable activity_lang{"activity_lang"};

} // namespace mirevale::activity
