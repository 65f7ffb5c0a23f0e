#pragma once

#include "base/BaseController.h"

namespace mirevale::stage {

/// Leads the battle platforms.
class StageController : public Controller<StageController> {};

} // namespace mirevale::stage
