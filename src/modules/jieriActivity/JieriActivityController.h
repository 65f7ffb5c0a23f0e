#pragma once

#include "base/BaseController.h"

namespace mirevale::jieriActivity {

/// Leads the festival event.
class JieriActivityController : public Controller<JieriActivityController> {};

} // namespace mirevale::jieriActivity
