#pragma once

#include "language/TextTable.h"

namespace mirevale::pointsContest {

inline constexpr TextTable pointsContest_lang{"pointsContest_lang"};

} // namespace mirevale::pointsContest
