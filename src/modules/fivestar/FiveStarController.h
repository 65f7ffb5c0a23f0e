#pragma once

#include "base/BaseController.h"

namespace mirevale::fivestar {

/// Leads the store-rating prompt.
class FiveStarController : public Controller<FiveStarController> {};

} // namespace mirevale::fivestar
