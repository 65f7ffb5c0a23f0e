#pragma once

#include "base/BaseController.h"

namespace mirevale::teamBattle {

/// Leads the team battle.
class BattleController : public Controller<BattleController> {};

} // namespace mirevale::teamBattle
