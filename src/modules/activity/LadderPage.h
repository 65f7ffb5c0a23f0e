#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/activity/Ladder.h"

namespace mirevale::activity {

/// The page of an activity that pays in steps.
class LadderPage : public ActivityPage {
public:
	explicit LadderPage(const Ladder& newLadder);

private:
	void show(const LadderVo& state);
	void claim(int key);

	const Ladder& ladder;
	bag::PrizeList prizes;
};

} // namespace mirevale::activity
