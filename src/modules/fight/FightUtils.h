#pragma once

#include "modules/fight/FightReport.h"

namespace mirevale::fight::FightUtils {

/// Reads the battle that stands next in the message being handled, and tells the player's win rate to whom it concerns.
FightReport analysisReport();

} // namespace mirevale::fight::FightUtils
