#pragma once

#include "language/TextTable.h"

namespace mirevale::activity {

/// What the wheels, shops and games of the activities say.
inline constexpr TextTable playWords{"playWords"};

} // namespace mirevale::activity
