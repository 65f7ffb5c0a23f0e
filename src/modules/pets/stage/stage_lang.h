#pragma once

#include "language/TextTable.h"

namespace mirevale::stage {

inline constexpr TextTable stage_lang{"stage_lang"};

} // namespace mirevale::stage
