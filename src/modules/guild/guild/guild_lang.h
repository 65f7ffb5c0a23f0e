#pragma once

#include "language/TextTable.h"

namespace mirevale::guild {

inline constexpr TextTable guild_lang{"guild_lang"};

} // namespace mirevale::guild
