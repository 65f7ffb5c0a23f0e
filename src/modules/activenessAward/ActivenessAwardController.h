#pragma once

#include "base/BaseController.h"

namespace mirevale::activenessAward {

/// Leads daily activeness.
class ActivenessAwardController : public Controller<ActivenessAwardController> {};

} // namespace mirevale::activenessAward
