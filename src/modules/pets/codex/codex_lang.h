/*
 * Names the text table from which these screens take their wording.
 */
#pragma once

#include "language/TextTable.h"

namespace mirevale::codex {

inline constexpr TextTable codex_lang{"codex_lang"};

} // namespace mirevale::codex
