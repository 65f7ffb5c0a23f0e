#pragma once

#include "modules/activity/play/RowShopPage.h"

namespace mirevale::activity {

/// Gifts that open with the VIP level and are bought once each.
class VipGiftPage : public RowShopPage {
public:
	VipGiftPage();

private:
	struct Gift {
		int id = 0, vip = 0, gift = 0, price = 0, sign = 0;
	};
	struct Gifts {
		void read(engine::MessageReader& message);
		int seconds = 0;
		std::vector<Gift> rows;
	};

	void buy(const Gift& gift);
};

} // namespace mirevale::activity
