#pragma once

#include "modules/activity/ActivityPage.h"

namespace mirevale::activity {

/// A gift on each day of the holidays.
class ActivitySummer : public ActivityPage {
public:
	ActivitySummer();

private:
	void show();

	int act_id = 0;
};

} // namespace mirevale::activity
