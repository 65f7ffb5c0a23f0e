/*
 * Makes one text table available as a constant without initialisation.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable shop_lang{"shop_lang"};

} // namespace mirevale
