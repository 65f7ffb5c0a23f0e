#pragma once

#include "language/TextTable.h"

namespace mirevale::worship {

inline constexpr TextTable worship_lang{"worship_lang"};

} // namespace mirevale::worship
