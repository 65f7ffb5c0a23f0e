#pragma once

#include "base/BaseController.h"

namespace mirevale::firstPlay {

/// Leads new players through the game step by step.
class FirstPlayController : public Controller<FirstPlayController> {
public:
	/// Works out the step that the role has reached and shows it.
	void onEnter();
};

} // namespace mirevale::firstPlay
