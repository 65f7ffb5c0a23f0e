#pragma once

#include "modules/activities/activity/ActivityPage.h"

namespace mirevale::activity {

/// One pack for less than usual, which each player buys once.
class FlashSalePage : public ActivityPage {
public:
	FlashSalePage();

private:
	struct Sale {
		void read(engine::MessageReader& message) {
			int sign = 0;
			std::tie(seconds, sign, gift, price, formerPrice) = message.read<"iciii">();
			bought = sign == 1;
		}
		int seconds = 0, gift = 0, price = 0, formerPrice = 0;
		bool bought = false;
	};
	void show(const Sale& now);
	void buy();

	Known<Sale> sale{30516, activity_lang};
};

} // namespace mirevale::activity
