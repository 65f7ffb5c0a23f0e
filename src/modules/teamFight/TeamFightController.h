#pragma once

#include "base/BaseController.h"

namespace mirevale::teamFight {

/// Leads team fights.
class TeamFightController : public Controller<TeamFightController> {};

} // namespace mirevale::teamFight
