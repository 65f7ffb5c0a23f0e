#pragma once

#include "language/TextTable.h"

namespace mirevale::friends {

inline constexpr TextTable friends_lang{"friends_lang"};

} // namespace mirevale::friends
