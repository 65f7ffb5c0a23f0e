#pragma once

#include "language/TextTable.h"

namespace mirevale::tianGong {

/// The texts of the two armies.
inline constexpr TextTable TianGongWords{"tianGong_lang"};

} // namespace mirevale::tianGong
