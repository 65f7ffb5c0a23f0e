#pragma once

#include "language/TextTable.h"

namespace mirevale::trial {

/// The texts of the trial.
inline constexpr TextTable trial_lang{"trial_lang"};

} // namespace mirevale::trial
