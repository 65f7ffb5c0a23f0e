#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale::dailyGift {

/// A gift that the player may claim, today or once.
struct DailyGiftVo {
	/// What kind of gift it is; each can be claimed for itself.
	int gift_type = 0;
	/// A row of Config::Gift, and the item that it is shown as.
	int gift_typeId = 0;
	/// Whether it can be claimed now; it is shown as taken otherwise.
	bool isCanGet = false;

	void read(engine::MessageReader& message) {
		int sign = 0;
		std::tie(gift_type, gift_typeId, sign) = message.read<"cic">();
		isCanGet = sign > 0;
	}
};

} // namespace mirevale::dailyGift
