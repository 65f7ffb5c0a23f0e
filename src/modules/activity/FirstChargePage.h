/*
 * Declares the page of the first top-up's gift, with the reading of its message.
 */
#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

/// The gift for a player's first top-up.
class FirstChargePage : public ActivityPage {
public:
	FirstChargePage();

private:
	struct Gift {
		// Only the state made from sign is kept; the fields must be read in this order.
		void read(engine::MessageReader& message) {
			int sign = 0;
			std::tie(seconds, gift, sign) = message.read<"iic">();
			state = bag::prizeState(sign, 2, 1);
		}
		int seconds = 0, gift = 0;
		bag::Prize::State state = bag::Prize::NotYet;
	};

	void claim();

	Known<Gift> gift{30050, activity_lang};
};

} // namespace mirevale::activity
