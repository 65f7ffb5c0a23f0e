#pragma once

#include "modules/contests/peakArena/PeakArenaVo.h"
#include "pieces/PlayerList.h"
#include "ui/ScreenView.h"

namespace mirevale::peakArena {

/// The ranking of all who climb the tower, with the player's own place.
class PeakArenaRank : public ScreenView {
public:
	PeakArenaRank();

	void onEnter() override;

private:
	void show(const TowerRanking& now);
	static Ranked asRanked(const LadderRank& entry);

	Known<TowerRanking> ranking;
	PlayerList players;
	Ref<PlayerRow> own;
};

} // namespace mirevale::peakArena
