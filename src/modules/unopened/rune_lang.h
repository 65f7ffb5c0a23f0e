/*
 * One compile-time constant through which the rune views find texts.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::rune {

inline constexpr TextTable rune_lang{"rune_lang"};

} // namespace mirevale::rune
