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

/// What the month card brings, and how long the player's own still lasts.
class MonthCardPage : public ActivityPage {
public:
	MonthCardPage();
	void onEnter() override;
};

/// The gift for topping up on a day.
class DailyChargePage : public ActivityPage {
public:
	DailyChargePage();
};

/// A gift on each day of the holidays.
class ActivitySummer : public ActivityPage {
public:
	ActivitySummer();

private:
	void show();

	int act_id = 0;
};

} // namespace mirevale::activity
