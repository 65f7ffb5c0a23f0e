#pragma once

#include "language/TextTable.h"

namespace mirevale::perPet {

/// The texts of the trial.
inline constexpr TextTable PerPetLang{"perPet_lang"};

} // namespace mirevale::perPet
