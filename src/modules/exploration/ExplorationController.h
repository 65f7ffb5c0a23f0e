#pragma once

#include "base/BaseController.h"
#include "modules/exploration/ExplorationVo.h"
#include "modules/exploration/ExplorationWords.h"

namespace mirevale::exploration {

/// Knows how many tries the player has for voyages between islands, so that a mark tells of many.
class ExplorationController : public Controller<ExplorationController> {
public:
	ExplorationController();

	Known<Tries> tries{60010, ExplorationWords};
};

} // namespace mirevale::exploration
