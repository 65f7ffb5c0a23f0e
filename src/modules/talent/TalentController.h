#pragma once

#include "base/BaseController.h"

namespace mirevale::talent {

/// Leads the talent tree.
class TalentController : public Controller<TalentController> {};

} // namespace mirevale::talent
