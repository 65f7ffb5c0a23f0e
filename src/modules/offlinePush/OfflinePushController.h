#pragma once

#include "base/BaseController.h"

namespace mirevale::offlinePush {

/// Leads the daily activity pop-up.
class OfflinePushController : public Controller<OfflinePushController> {};

} // namespace mirevale::offlinePush
