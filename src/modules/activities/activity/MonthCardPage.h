#pragma once

#include "modules/activities/activity/ActivityPage.h"

namespace mirevale::activity {

/// What the month card brings, and how long the player's own still lasts.
class MonthCardPage : public ActivityPage {
public:
	MonthCardPage();
};

} // namespace mirevale::activity
