#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeList.h"

namespace mirevale::activity {

/// The gift for a player's first top-up.
class FirstChargePage : public ActivityPage {
public:
	FirstChargePage();

private:
	struct Gift {
		void read(engine::MessageReader& message) {
			int sign = 0;
			std::tie(seconds, gift, sign) = message.read<"iic">();
			state = prizeState(sign, 2, 1);
		}
		int seconds = 0, gift = 0;
		Prize::State state = Prize::NotYet;
	};

	void claim();

	Known<Gift> gift{30050, activity_lang};
};

} // namespace mirevale::activity
