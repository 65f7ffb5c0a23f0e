/*
 * One compile-time constant, shared by its includers, for the loginNotice_lang texts.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::loginNotice {

inline constexpr TextTable loginNotice_lang{"loginNotice_lang"};

} // namespace mirevale::loginNotice
