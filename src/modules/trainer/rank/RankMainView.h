#pragma once

#include "modules/trainer/rank/RankVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::rank {

/// Shows who leads each leaderboard, and leads to the boards and their leaders.
class RankMainView : public ScreenView {
public:
	RankMainView();

	void onEnter() override;

private:
	void show(std::vector<RankAllVo> leaders);
	void fill(Node& row, const RankAllVo& leader);

	Known<std::vector<RankAllVo>> known;
	RowList<> rows;
};

} // namespace mirevale::rank
