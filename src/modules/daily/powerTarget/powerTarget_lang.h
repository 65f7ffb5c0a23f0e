#pragma once

#include "language/TextTable.h"

namespace mirevale::powerTarget {

inline constexpr TextTable powerTarget_lang{"powerTarget_lang"};

} // namespace mirevale::powerTarget
