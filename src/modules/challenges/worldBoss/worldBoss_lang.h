#pragma once

#include "language/TextTable.h"

namespace mirevale::worldBoss {

inline constexpr TextTable worldBoss_lang{"worldBoss_lang"};

} // namespace mirevale::worldBoss
