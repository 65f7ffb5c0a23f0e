#pragma once

#include "language/TextTable.h"

namespace mirevale::auction {

inline constexpr TextTable auction_lang{"auction_lang"};

} // namespace mirevale::auction
