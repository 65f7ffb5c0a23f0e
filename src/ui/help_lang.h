#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable help_lang{"help_lang"};

} // namespace mirevale
