#pragma once

#include "language/TextTable.h"

namespace mirevale::purgatory {

/// The texts of the tower.
inline constexpr TextTable PurgatoryWords{"purgatory_lang"};

} // namespace mirevale::purgatory
