#pragma once

#include "base/BaseController.h"

namespace mirevale::activity {

/// Leads the activity hub.
class ActivityController : public Controller<ActivityController> {
public:
	/// Opens the hub at an activity.
	void onEnter(int activity);
};

} // namespace mirevale::activity
