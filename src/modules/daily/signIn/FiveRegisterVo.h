#pragma once

#include "engine/net/MessageReader.h"

#include <algorithm>
#include <vector>

namespace mirevale::signIn {

/// Where a gift of the sign-in stands.
enum class GiftState { Awaited, Ready, Taken };
inline GiftState giftState(int sign) {
	return sign == 1 ? GiftState::Ready : sign == 2 ? GiftState::Taken : GiftState::Awaited;
}

/// The gift of one day.
struct DayVo {
	void read(engine::MessageReader& message) {
		int sign = 0;
		std::tie(daytime, sign, goodsID) = message.read<"cci">();
		state = giftState(sign);
	}

	/// Counted from 1.
	int daytime = 0;
	GiftState state = GiftState::Awaited;
	int goodsID = 0;
};

/// Five days in a row, each with a gift, and a final one for all of them.
struct FiveRegisterVo {
	/// Claimed like a day, the gift for all five.
	static constexpr int finalDay = 6;

	void read(engine::MessageReader& message) {
		int sign = 0;
		std::tie(sign, finalGift) = message.read<"ci">();
		last = giftState(sign);
		days = message.list<DayVo>();
		std::ranges::stable_sort(days, {}, &DayVo::daytime);
	}
	/// Whether something can be taken.
	bool hasNews() const {
		return last == GiftState::Ready || std::ranges::find(days, GiftState::Ready, &DayVo::state) != days.end();
	}

	GiftState last = GiftState::Awaited;
	/// A row of Config::Gift, which holds pets.
	int finalGift = 0;
	std::vector<DayVo> days;
};

} // namespace mirevale::signIn
