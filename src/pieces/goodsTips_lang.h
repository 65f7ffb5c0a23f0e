/*
 * Defines a compile-time text table, one object for all includers.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable goodsTips_lang{"goodsTips_lang"};

} // namespace mirevale
