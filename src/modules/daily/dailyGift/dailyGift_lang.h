#pragma once

#include "language/TextTable.h"

namespace mirevale::dailyGift {

inline constexpr TextTable dailyGift_lang{"dailyGift_lang"};

} // namespace mirevale::dailyGift
