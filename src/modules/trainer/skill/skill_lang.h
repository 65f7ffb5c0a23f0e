#pragma once

#include "language/TextTable.h"

namespace mirevale::skill {

inline constexpr TextTable skill_lang{"skill_lang"};

} // namespace mirevale::skill
