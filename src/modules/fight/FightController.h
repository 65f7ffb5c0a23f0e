#pragma once

#include "base/BaseController.h"

namespace mirevale::fight {

/// Leads the endless idle battle.
class FightController : public Controller<FightController> {
public:
	/// The win rate that the last battle reported.
	int rate = 0;

	/// Shows the battle, or resumes it.
	void onEnter();
	/// Stops the battle and hides it.
	void onExit();
};

} // namespace mirevale::fight
