#pragma once

#include "language/TextTable.h"

namespace mirevale {

/// The texts of the funds, the fruit tree, the wheels and the holidays: ActivityWords.list("words")[26], and what their
/// result codes mean.
inline constexpr TextTable ActivityWords{"ActivityWords"};

} // namespace mirevale
