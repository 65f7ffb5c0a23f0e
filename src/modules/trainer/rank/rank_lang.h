#pragma once

#include "language/TextTable.h"

namespace mirevale::rank {

inline constexpr TextTable rank_lang{"rank_lang"};

} // namespace mirevale::rank
