#pragma once

#include "playback/FightReport.h"

namespace mirevale::FightUtils {

/// Reads the battle that stands next in the message being handled.
FightReport analysisReport();

} // namespace mirevale::FightUtils
