#pragma once

#include "language/TextTable.h"

namespace mirevale::talent {

inline constexpr TextTable talent_lang{"talent_lang"};

} // namespace mirevale::talent
