#pragma once

#include "modules/rank/RankVo.h"
#include "modules/rank/Ranked.h"

namespace mirevale::rank {

/// A place on one of the leaderboards, as rows of players show it.
Ranked rankedOf(Board board, const RankVo& place);

} // namespace mirevale::rank
