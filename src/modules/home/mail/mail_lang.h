#pragma once

#include "language/TextTable.h"

namespace mirevale::mail {

inline constexpr TextTable mail_lang{"mail_lang"};

} // namespace mirevale::mail
