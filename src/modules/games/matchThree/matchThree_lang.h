#pragma once

#include "language/TextTable.h"

namespace mirevale::matchThree {

inline constexpr TextTable matchThree_lang{"matchThree_lang"};

} // namespace mirevale::matchThree
