/*
 * Defines recharge_lang, the text table that the recharge views look their sentences up in.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::recharge {

inline constexpr TextTable recharge_lang{"recharge_lang"};

} // namespace mirevale::recharge
