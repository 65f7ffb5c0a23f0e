#pragma once

#include "base/BaseController.h"

namespace mirevale::dailyGift {

/// Leads daily gifts and gift codes.
class DailyGiftController : public Controller<DailyGiftController> {};

} // namespace mirevale::dailyGift
