#pragma once

#include "language/TextTable.h"

namespace mirevale::troop {

inline constexpr TextTable troop_lang{"troop_lang"};

} // namespace mirevale::troop
