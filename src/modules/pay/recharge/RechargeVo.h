#pragma once

#include "engine/net/MessageReader.h"

#include <vector>

namespace mirevale::recharge {

/// An entry of the top-up list.
struct RechargeVo {
	/// Entries below 99 are ordinary ones, 101 is placed second; the last of the list is for any amount if its id is 99
	/// or more.
	int id = 0;
	int type = 0; ///< 2 for the month card, else diamonds.
	int type_id = 0;
	int num = 0;   ///< The diamonds that it brings.
	int price = 0; ///< In yuan.
	int per = 100; ///< How much that is of the usual, in per cent; a badge tells of it.
	int state = 0; ///< Above 1 it can't be bought now.

	static constexpr int special = 101, firstUnusual = 99;

	bool isMonthCard() const { return type == 2; }
	void read(engine::MessageReader& message) {
		std::tie(id, type, type_id, num, price, per, state) = message.read<"hciiiic">();
	}
};

/// The top-up list.
struct ChargeList {
	void read(engine::MessageReader& message) {
		// Whether nothing was ever bought, which no screen shows.
		message.read<"c">();
		list = message.list<RechargeVo>();
	}
	/// The entries in the order in which this edition shows them.
	std::vector<RechargeVo> shownEntries() const;
	/// The entry for any amount; nothing when this list has none.
	const RechargeVo* customEntry() const;
	/// Whether the player has a month card that lasts.
	bool hasMonthCard() const;

	std::vector<RechargeVo> list;
};

/// How far the player is as a VIP.
struct VipState {
	void read(engine::MessageReader& message);

	/// Its level, and the diamonds that it has bought for that.
	int level = 0, bought = 0;
	/// When a trial card ends, in seconds since 1970; 0 without one.
	int64_t trialEnd = 0;
};

} // namespace mirevale::recharge
