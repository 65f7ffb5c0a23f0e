#pragma once

#include "modules/activities/activity/ActivityPage.h"

namespace mirevale::activity {

/// A gift on each day of the holidays.
class ActivitySummer : public ActivityPage {
public:
	ActivitySummer();

private:
	struct Gift {
		void read(engine::MessageReader& message) { std::tie(id, gift, status) = message.read<"hic">(); }
		int id = 0, gift = 0, status = 0;
	};

	void take();

	Known<std::vector<Gift>> gifts;
};

} // namespace mirevale::activity
