#pragma once

#include "base/BaseController.h"

namespace mirevale::teamFight {

/// Opens the hub of the challenges.
class TeamFightController : public Controller<TeamFightController> {
public:
	TeamFightController();
	void onEnter();
};

} // namespace mirevale::teamFight
