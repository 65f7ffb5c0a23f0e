#pragma once

#include "modules/trainer/rank/RankVo.h"
#include "pieces/PlayerList.h"
#include "ui/ScreenView.h"

namespace mirevale::rank {

/// The first places of one leaderboard.
class RankMoreView : public ScreenView {
public:
	RankMoreView();

	void setInfo(Board newBoard);
	void onEnter() override;

private:
	void show(const Leaderboard& now);

	Board board = RANK_FIGHTNUM;
	PlayerList players;
};

} // namespace mirevale::rank
