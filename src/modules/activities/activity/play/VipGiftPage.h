#pragma once

#include "modules/activities/activity/play/RowShopPage.h"

namespace mirevale::activity {

/// Gifts that open with the VIP level and are bought once each.
class VipGiftPage : public RowShopPage {
public:
	VipGiftPage();

private:
	struct Gift {
		void read(engine::MessageReader& message) { std::tie(id, vip, gift, price, sign) = message.read<"cciic">(); }
		int id = 0, vip = 0, gift = 0, price = 0, sign = 0;
	};

	void buy(const Gift& gift, const Cells& cells);

	Known<Shop<Gift>> shop{30160, activity_lang};
};

} // namespace mirevale::activity
