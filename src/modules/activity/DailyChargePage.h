#pragma once

#include "modules/activity/ActivityPage.h"

namespace mirevale::activity {

/// The gift for topping up on a day.
class DailyChargePage : public ActivityPage {
public:
	DailyChargePage();
};

} // namespace mirevale::activity
