#pragma once

#include "language/TextTable.h"

namespace mirevale::dailyTasks {

inline constexpr TextTable dailyTasks_lang{"dailyTasks_lang"};

} // namespace mirevale::dailyTasks
