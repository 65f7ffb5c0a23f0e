#pragma once

#include "base/BaseController.h"

namespace mirevale::arena {

/// Leads the server arena.
class ArenaController : public Controller<ArenaController> {
public:
	/// Whether this login has asked for the arena's state.
	bool oneTimeSign = false;
};

} // namespace mirevale::arena
