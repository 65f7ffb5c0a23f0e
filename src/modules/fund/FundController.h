#pragma once

#include "base/BaseController.h"

namespace mirevale::fund {

/// Leads the daily fund.
class FundController : public Controller<FundController> {};

} // namespace mirevale::fund
