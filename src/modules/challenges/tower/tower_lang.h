#pragma once

#include "language/TextTable.h"

namespace mirevale::tower {

/// The texts of the tower.
inline constexpr TextTable tower_lang{"tower_lang"};

} // namespace mirevale::tower
