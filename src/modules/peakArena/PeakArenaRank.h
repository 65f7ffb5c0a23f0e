#pragma once

#include "base/ScreenView.h"
#include "modules/peakArena/PeakArenaVo.h"
#include "modules/rank/PlayerList.h"

namespace mirevale::peakArena {

/// The ranking of all who climb the tower, with the player's own place.
class PeakArenaRank : public ScreenView {
public:
	PeakArenaRank();

	void onEnter() override;

private:
	void show(const TowerRanking& now);
	static rank::Ranked asRanked(const LadderRank& entry);

	Known<TowerRanking> ranking;
	rank::PlayerList players;
	Ref<rank::PlayerRow> own;
};

} // namespace mirevale::peakArena
