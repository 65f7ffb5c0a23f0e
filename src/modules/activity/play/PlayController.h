#pragma once

#include "base/BaseController.h"

namespace mirevale::activity {

/// Adds the wheels, shops, rankings and games to the activities.
class PlayController : public Controller<PlayController> {
public:
	PlayController();
};

} // namespace mirevale::activity
