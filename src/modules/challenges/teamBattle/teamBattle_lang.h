#pragma once

#include "language/TextTable.h"

namespace mirevale::teamBattle {

inline constexpr TextTable teamBattle_lang{"teamBattle_lang"};

} // namespace mirevale::teamBattle
