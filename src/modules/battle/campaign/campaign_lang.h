#pragma once

#include "language/TextTable.h"

namespace mirevale::campaign {

inline constexpr TextTable campaign_lang{"campaign_lang"};

} // namespace mirevale::campaign
