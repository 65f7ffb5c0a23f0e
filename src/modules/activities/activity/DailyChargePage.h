#pragma once

#include "modules/activities/activity/ActivityPage.h"

namespace mirevale::activity {

/// The gift for topping up on a day.
class DailyChargePage : public ActivityPage {
public:
	DailyChargePage();

private:
	struct Gift {
		void read(engine::MessageReader& message) { std::tie(seconds, sign, gift) = message.read<"ici">(); }
		int seconds = 0, sign = 0, gift = 0;
	};

	void show(const Gift& now);

	Known<Gift> gift{30130, activity_lang};
};

} // namespace mirevale::activity
