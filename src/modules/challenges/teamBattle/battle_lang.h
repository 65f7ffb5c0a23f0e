#pragma once

#include "language/TextTable.h"

namespace mirevale::teamBattle {

inline constexpr TextTable battle_lang{"battle_lang"};

} // namespace mirevale::teamBattle
