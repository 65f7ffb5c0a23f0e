#pragma once

#include "language/TextTable.h"

namespace mirevale::figure {

inline constexpr TextTable figure_lang{"figure_lang"};

} // namespace mirevale::figure
