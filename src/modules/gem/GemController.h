#pragma once

#include "base/BaseController.h"

namespace mirevale::gem {

/// Leads the badge gems.
class GemController : public Controller<GemController> {
public:
	/// Opens the gem screen.
	void onEnter();
};

} // namespace mirevale::gem
