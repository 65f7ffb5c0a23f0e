#pragma once

#include "base/BaseController.h"

namespace mirevale::rank {

/// Leads the leaderboards.
class RankController : public Controller<RankController> {};

} // namespace mirevale::rank
