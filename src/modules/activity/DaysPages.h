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

/// One large top-up pays for several days.
class YuChongPage : public ActivityPage {
public:
	YuChongPage();

private:
	void show();

	bag::PrizeList prizes;
};

/// Gifts for seven days of logins, and for the tasks of these days.
class SevenDaysPage : public ActivityPage {
public:
	SevenDaysPage();

private:
	enum Tab { Logins = 1, Tasks };

	void readLogins();
	void readTasks();
	void choose(int tab);

	bag::PrizeList logins, tasks;
};

} // namespace mirevale::activity
