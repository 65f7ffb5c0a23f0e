#pragma once

#include "modules/contests/peakArena/peakArena_lang.h"
#include "pieces/RankingView.h"

namespace mirevale::peakArena {

/// Everybody who climbs the tower, by their scores.
struct TowerRanking : Ranking {
	void read(engine::MessageReader& message);
};

class PeakArenaRank : public RankingView<TowerRanking> {
public:
	PeakArenaRank();
};

} // namespace mirevale::peakArena
