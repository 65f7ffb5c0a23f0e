#pragma once

#include "base/BaseController.h"

namespace mirevale::activity {

/// Leads the activity hub.
class ActivityController : public Controller<ActivityController> {
public:
	/// A running activity, and the seconds that it still lasts.
	struct Activity {
		int act_id = 0, act_time = 0, act_sign = 0;
	};
	struct Model {
		/// In the server's order.
		std::vector<Activity> act_list;
	} model;

	/// Opens the hub at an activity.
	void onEnter(int activity);
};

} // namespace mirevale::activity
