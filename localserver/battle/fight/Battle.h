#pragma once

#include "engine/base/Random.h"
#include "localserver/battle/fight/BattleReport.h"

namespace localserver {

/// Lets two teams fight until one of them has nobody standing or the last round is over, which the defenders win. The
/// same teams and the same chance give the same battle. README.md beside this file tells the rules.
BattleReport fight(Team attackers, Team defenders, engine::Random& chance);

} // namespace localserver
