/*
 * Holds one constant text table, shared by whatever includes it.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable goodsInfo_lang{"goodsInfo_lang"};

} // namespace mirevale
