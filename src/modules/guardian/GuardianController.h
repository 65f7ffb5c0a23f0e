#pragma once

#include "base/BaseController.h"

namespace mirevale::guardian {

/// Leads the guardian beasts.
class GuardianController : public Controller<GuardianController> {};

} // namespace mirevale::guardian
