#pragma once

#include "base/BaseController.h"

namespace mirevale::lottery {

/// Leads pet summoning.
class LotteryController : public Controller<LotteryController> {
public:
	/// Opens pet summoning.
	void onEnter();
};

} // namespace mirevale::lottery
