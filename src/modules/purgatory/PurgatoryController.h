#pragma once

#include "base/BaseController.h"

namespace mirevale::purgatory {

/// Leads the boss tower.
class PurgatoryController : public Controller<PurgatoryController> {};

} // namespace mirevale::purgatory
