#pragma once

#include "base/BaseController.h"

namespace mirevale::activity {

/// Adds the wheels, shops, rankings and games to the activities, and shows on the home screen how long pets that are
/// summoned count.
class PlayController : public Controller<PlayController> {
public:
	PlayController();
};

} // namespace mirevale::activity
