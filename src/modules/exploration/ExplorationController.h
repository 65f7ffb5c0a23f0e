#pragma once

#include "base/BaseController.h"

namespace mirevale::exploration {

/// Leads island exploration.
class ExplorationController : public Controller<ExplorationController> {};

} // namespace mirevale::exploration
