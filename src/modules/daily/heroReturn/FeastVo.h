#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "ui/Price.h"

#include <vector>

namespace mirevale::heroReturn {

/// The gift of one day of an event.
struct ReturnGiftVo {
	enum { Ahead, Ready, Claimed };
	int days = 0, id = 0, status = 0;
	void read(engine::MessageReader& message) { std::tie(days, id, status) = message.read<"cic">(); }
};
/// The gifts of all days.
struct FeastDaysVo {
	TimeLeft left;
	/// How long the player was away; only players who return are told.
	int away = 0, day = 0;
	std::vector<ReturnGiftVo> list;
	void read(engine::MessageReader& message) {
		std::tie(left, day) = message.read<"ih">();
		list = message.list<ReturnGiftVo>();
	}
};
/// Those for players who return.
struct ReturnDaysVo : FeastDaysVo {
	void read(engine::MessageReader& message) {
		away = message.read<"h">();
		FeastDaysVo::read(message);
	}
};

/// The states of top-ups, which are counted otherwise than those of the days.
enum GiftStatus { Closed, Claimed, Ready };

/// What is given for topping up so many diamonds.
struct ChargeGiftVo {
	int money = 0, giftId = 0, status = 0;
	void read(engine::MessageReader& message) { std::tie(money, giftId, status) = message.read<"iic">(); }
};
/// At once, and in all.
struct ChargeGiftsVo {
	ChargeGiftVo single, total;
	void read(engine::MessageReader& message) {
		single = message.read<ChargeGiftVo>();
		total = message.read<ChargeGiftVo>();
	}
};

/// An offer at a discount, for diamonds or for coins.
struct FeastOfferVo {
	int itemId = 0, goodsId = 0, goodsNum = 1, needGolds = 0, needCoins = 0, originalPrice = 0;
	int max_times = 0, use_times = 0;
	Price price() const { return needGolds > 0 ? Price(needGolds) : Price(needCoins, Money::Kind::Coins); }
	void read(engine::MessageReader& message) {
		std::tie(itemId, goodsId, goodsNum, needGolds, needCoins, originalPrice, max_times, use_times) =
		    message.read<"iiiiiihh">();
	}
};

} // namespace mirevale::heroReturn
