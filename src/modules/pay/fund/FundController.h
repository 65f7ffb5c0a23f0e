#pragma once

#include "modules/pay/fund/FundVo.h"
#include "modules/pay/fund/fund_lang.h"
#include "ui/BaseController.h"

namespace mirevale::fund {

/// Knows what the player has in the daily fund, so that a mark tells when it can be collected.
class FundController : public BaseController {
public:
	FundController();

	Known<FundState> fund{64301, fund_lang, "results"};
};

} // namespace mirevale::fund
