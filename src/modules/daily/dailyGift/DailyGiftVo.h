#pragma once

#include "engine/net/MessageReader.h"

#include <algorithm>
#include <vector>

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

/// All gifts; what can be claimed comes first.
struct DailyGifts {
	void read(engine::MessageReader& message) {
		list = message.list<DailyGiftVo>();
		std::ranges::stable_sort(list, std::greater(), &DailyGiftVo::isCanGet);
	}
	bool hasNews() const { return !list.empty() && list.front().isCanGet; }

	std::vector<DailyGiftVo> list;
};

/// The gift that was promised for the next day.
struct NextDayGift {
	void read(engine::MessageReader& message) {
		constexpr int taken = 2, claimable = 1;
		auto [status, sign] = message.read<"cc">();
		finished = status == taken;
		canGet = sign == claimable;
	}

	bool finished = false, canGet = false;
};

} // namespace mirevale::dailyGift
