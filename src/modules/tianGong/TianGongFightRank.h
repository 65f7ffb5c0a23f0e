#pragma once

#include "base/ScreenView.h"
#include "modules/rank/PlayerList.h"
#include "modules/tianGong/DuelVo.h"

namespace mirevale::tianGong {

/// Who has won most duels in a row, and the player's own place below.
class TianGongFightRank : public ScreenView {
public:
	TianGongFightRank();

private:
	void show(const ArmyRankingVo& now);

	Known<ArmyRankingVo> ranking;
	rank::PlayerList players;
	Ref<rank::PlayerRow> own;
};

} // namespace mirevale::tianGong
