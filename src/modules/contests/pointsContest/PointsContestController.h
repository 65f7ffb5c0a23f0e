#pragma once

#include "modules/contests/pointsContest/RivalVo.h"
#include "pieces/PrizeSteps.h"
#include "ui/BaseController.h"

namespace mirevale::pointsContest {

/// The points contest, in which players of many servers meet all week: knows what victories bring, so that a mark tells
/// of it, and plays the battles.
class PointsContestController : public BaseController {
public:
	PointsContestController();

	/// Challenges an opponent; the battle follows.
	void challenge(const Key& opponent);

	Known<PrizeSteps> prizes;

private:
	void fightCame();

	Orders challenges;
};

/// Tells that something was done.
void tellDone();

} // namespace mirevale::pointsContest
