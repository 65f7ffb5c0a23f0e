#pragma once

#include "language/TextTable.h"

namespace mirevale::rebirth {

inline constexpr TextTable rebirth_lang{"rebirth_lang"};

} // namespace mirevale::rebirth
