#pragma once

#include "base/BaseController.h"

namespace mirevale::troop {

/// Leads the reinforcements.
class TroopController : public Controller<TroopController> {};

} // namespace mirevale::troop
