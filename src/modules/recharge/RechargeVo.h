#pragma once

#include "engine/net/MessageReader.h"

namespace mirevale::recharge {

/// An entry of the top-up list.
struct RechargeVo {
	/// Entries below 99 are ordinary ones, 101 is placed second; the last of the list is for any amount if its id is 99
	/// or more.
	int id = 0;
	int type = 0; ///< 2 for the month card, else diamonds.
	int type_id = 0;
	int num = 0;   ///< Diamonds.
	int price = 0; ///< In yuan.
	int per = 100; ///< What is paid out, in per cent.
	int state = 0; ///< Above 1 it can't be bought now.

	static constexpr int special = 101, firstUnusual = 99;

	bool isMonthCard() const { return type == 2; }
	void read(engine::MessageReader& message) {
		std::tie(id, type, type_id, num, price, per, state) = message.read<"hciiiic">();
	}
};

} // namespace mirevale::recharge
