#pragma once

#include "modules/challenges/twoArmies/DuelVo.h"
#include "pieces/PlayerList.h"
#include "ui/ScreenView.h"

namespace mirevale::twoArmies {

/// Who has won most duels in a row, and the player's own place below.
class TwoArmiesRank : public ScreenView {
public:
	TwoArmiesRank();

private:
	void show(const ArmyRankingVo& now);

	Known<ArmyRankingVo> ranking;
	PlayerList players;
	Ref<PlayerRow> own;
};

} // namespace mirevale::twoArmies
