#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"
#include <array>

namespace mirevale::activity {

/// Gifts for top-ups on several days in a row, in three tiers.
class ContinuousPage : public ActivityPage {
public:
	ContinuousPage();
	void onEnter() override;

private:
	void show();

	std::array<std::vector<bag::Prize>, 3> tiers;
	bag::PrizeList prizes;
};

} // namespace mirevale::activity
