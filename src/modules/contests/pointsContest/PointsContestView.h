#pragma once

#include "modules/contests/pointsContest/RivalVo.h"
#include "pieces/ContestWeek.h"
#include "ui/ScreenView.h"

namespace mirevale::pointsContest {

/// The ranking of the week, which is settled on Saturdays.
struct ContestRanking : WeekRanking {
	void read(MessageReader& message);
};

/// The points contest: three opponents, what the player has reached, and the ways to prizes, ranking and shop.
class PointsContestView : public ScreenView {
public:
	PointsContestView();

	void onEnter() override;

private:
	void show(const ContestInfo& now);
	static void fill(Node& card, const ContestInfo::Opponent& opponent);
	/// Other opponents: free as long as there are free refreshes, then for diamonds.
	void refresh();
	void buyChallenge();

	Known<ContestInfo> contest;
	ContestWeek<ContestRanking> week;
	/// The points that the player saw last; below 0 before that.
	int seenPoints = -1;
};

} // namespace mirevale::pointsContest
