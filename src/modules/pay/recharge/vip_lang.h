/*
 * Defines vip_lang, one text table for all sources that include it.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::recharge {

inline constexpr TextTable vip_lang{"vip_lang"};

} // namespace mirevale::recharge
