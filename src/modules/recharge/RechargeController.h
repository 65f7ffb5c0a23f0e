#pragma once

#include "base/BaseController.h"

namespace mirevale::recharge {

/// Leads the top-up and VIP.
class RechargeController : public Controller<RechargeController> {
public:
	/// Opens the top-up list.
	void onEnter();
};

} // namespace mirevale::recharge
