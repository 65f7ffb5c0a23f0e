#pragma once

#include "modules/contests/pointsContest/PointsContestController.h"
#include "modules/contests/pointsContest/pointsContest_lang.h"
#include "pieces/PrizeStepsView.h"

namespace mirevale::pointsContest {

/// What victories in the points contest bring.
class WinPrizesView : public PrizeStepsView {
public:
	WinPrizesView()
	    : PrizeStepsView("pointsContest/winPrizes.xml", the<PointsContestController>().prizes,
	                     pointsContest_lang["content8"], [](int wins) {
		                     the<PointsContestController>().prizes.order(
		                         {.message = MessageWriter(56007).write<"i">(wins), .done = tellDone});
	                     }) {}
};

} // namespace mirevale::pointsContest
