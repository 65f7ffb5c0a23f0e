#pragma once

#include "language/TextTable.h"

namespace mirevale {

inline constexpr TextTable pet_lang{"pet_lang"};

} // namespace mirevale
