#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

/// The gift for a player's first top-up.
class FirstChargePage : public ActivityPage {
public:
	FirstChargePage();

private:
	void claim();

	std::optional<bag::Prize::State> state;
};

} // namespace mirevale::activity
