#pragma once

#include "base/BaseController.h"

namespace mirevale::worship {

/// Leads the worship hall.
class WorshipController : public Controller<WorshipController> {};

} // namespace mirevale::worship
