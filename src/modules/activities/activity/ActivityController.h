#pragma once

#include "modules/activities/activity/ActivityList.h"
#include "modules/activities/activity/activity_lang.h"
#include "ui/BaseController.h"

#include <set>

namespace mirevale::activity {

/// Knows which activities run now, and opens the hub.
class ActivityController : public BaseController {
public:
	ActivityController();

	Known<ActivityList> list{30090, activity_lang};
	bool runs(int type) const { return list && list->runs(type); }

	/// Opens the hub, at an activity if one is given.
	void onEnter(int type = 0);
	/// Opens an activity wherever it belongs: its tab of the hub or its own screen.
	void openActivityById(int type);

private:
	/// Lights the marks of the tabs.
	void showMarks(const ActivityList& now);

	Known<std::vector<DoubledVo>> doubled{30030, activity_lang};
	/// The activities whose marks were shown last.
	std::set<int> marked;
};

} // namespace mirevale::activity
