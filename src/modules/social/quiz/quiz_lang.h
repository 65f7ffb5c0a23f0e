#pragma once

#include "language/TextTable.h"

namespace mirevale::quiz {

inline constexpr TextTable quiz_lang{"quiz_lang"};

} // namespace mirevale::quiz
