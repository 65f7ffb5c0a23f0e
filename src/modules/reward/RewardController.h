#pragma once

#include "base/BaseController.h"

namespace mirevale::reward {

/// Leads the weekly reward pool.
class RewardController : public Controller<RewardController> {
public:
	/// Asks for the state of the pool.
	void request64000();
};

} // namespace mirevale::reward
