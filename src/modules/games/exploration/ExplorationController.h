#pragma once

#include "modules/games/exploration/ExplorationVo.h"
#include "modules/games/exploration/exploration_lang.h"
#include "ui/BaseController.h"

namespace mirevale::exploration {

/// Knows how many tries the player has for voyages between islands, so that a mark tells of many.
class ExplorationController : public BaseController {
public:
	ExplorationController();

	Known<Tries> tries{60010, exploration_lang};
};

} // namespace mirevale::exploration
