#pragma once

#include "modules/activity/play/PlayPage.h"

namespace mirevale::activity {

/// One pack for less than usual, which each player buys once.
class FlashSalePage : public PlayPage {
public:
	FlashSalePage();

private:
	struct Sale {
		void read(engine::MessageReader& message);
		int seconds = 0, gift = 0, price = 0, formerPrice = 0;
		bool bought = false;
	};
	void update(const Sale& sale);
};

} // namespace mirevale::activity
