#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/rank/RankVo.h"

namespace mirevale::rank {

/// The first places of one leaderboard.
class RankMoreView : public ScreenView {
public:
	RankMoreView();

	void setInfo(Board newBoard);
	void onEnter() override;

private:
	void refresh();
	void fill(Node& row, const RankVo& place);

	Board board = RANK_FIGHTNUM;
	RowList<> rows;
};

} // namespace mirevale::rank
