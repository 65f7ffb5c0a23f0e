#pragma once

#include "base/BaseController.h"

namespace mirevale::fightTarget {

/// Leads the combat-power target.
class FightTargetController : public Controller<FightTargetController> {};

} // namespace mirevale::fightTarget
