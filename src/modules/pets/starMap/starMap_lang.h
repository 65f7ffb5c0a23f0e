/*
 * Names the text table that the star map takes its words from.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::starMap {

inline constexpr TextTable starMap_lang{"starMap_lang"};

} // namespace mirevale::starMap
