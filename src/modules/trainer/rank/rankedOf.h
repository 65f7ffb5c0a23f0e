#pragma once

#include "modules/trainer/rank/RankVo.h"
#include "pieces/Ranked.h"

namespace mirevale::rank {

/// A place on one of the leaderboards, as rows of players show it.
Ranked rankedOf(Board board, const RankVo& place);

} // namespace mirevale::rank
