#pragma once

#include "language/TextTable.h"

namespace mirevale::arena {

inline constexpr TextTable arena_lang{"arena_lang"};

} // namespace mirevale::arena
