#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

/// One large top-up pays for several days.
class YuChongPage : public ActivityPage {
public:
	YuChongPage();

private:
	void show();

	bag::PrizeList prizes;
};

} // namespace mirevale::activity
