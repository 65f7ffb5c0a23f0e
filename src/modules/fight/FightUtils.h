#pragma once

#include "modules/fight/FightReport.h"

namespace mirevale::fight::FightUtils {

/// Reads the battle that stands next in the message being handled.
FightReport analysisReport();

} // namespace mirevale::fight::FightUtils
