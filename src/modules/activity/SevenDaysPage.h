#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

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
