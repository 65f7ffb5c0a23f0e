/*
 * Defines fund_lang, one text table shared by all sources that include it.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::fund {

inline constexpr TextTable fund_lang{"fund_lang"};

} // namespace mirevale::fund
