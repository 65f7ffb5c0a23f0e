#pragma once

#include "language/TextTable.h"

namespace mirevale::plunder {

inline constexpr TextTable plunder_lang{"plunder_lang"};

} // namespace mirevale::plunder
