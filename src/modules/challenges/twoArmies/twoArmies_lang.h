#pragma once

#include "language/TextTable.h"

namespace mirevale::twoArmies {

/// The texts of the two armies.
inline constexpr TextTable twoArmies_lang{"twoArmies_lang"};

} // namespace mirevale::twoArmies
