#pragma once

#include "core/TimeLeft.h"
#include "engine/net/MessageReader.h"
#include "ui/Price.h"

#include <string>
#include <vector>

namespace mirevale::shop {

/// An offer of the mystery shop.
struct MistoryVo {
	int index = 0, type_id = 0, num = 1, price = 0;
	static constexpr int forCoins = 1;
	int price_type = forCoins; ///< Else for diamonds.
	int percent = 100;         ///< The price in per cent of the full one.

	void read(engine::MessageReader& message) {
		std::tie(index, type_id, num, price, price_type, percent) = message.read<"ciiicc">();
	}
	bool operator==(const MistoryVo&) const = default;
};

/// The mystery shop, and what coins cost.
struct MistoryShop {
	int luck_rate = 0;
	std::vector<MistoryVo> goods_list;
	int vip_level = 0;
	int buy_num = 0;   ///< How often coins may be bought a day.
	int get_coins = 0; ///< Coins of one purchase.
	/// Diamonds for one purchase, for ten, and for all that are left when those are fewer.
	int need_golds = 0, need_golds_10 = 0, need_golds_all = 0;
	int least_num = 0;     ///< Purchases left today.
	int refresh_cost = 0;  ///< Diamonds for other offers.
	TimeLeft refresh_time; ///< Until there are others by themselves.

	/// Diamonds for so many purchases of coins.
	int coinPrice(int times) const {
		return times == 1 ? need_golds : times == tenTimes ? need_golds_10 : need_golds_all;
	}
	static constexpr int tenTimes = 10;

	void read(engine::MessageReader& message) {
		luck_rate = message.read<"h">();
		goods_list = message.list<MistoryVo>();
		std::tie(vip_level, buy_num, get_coins, need_golds, need_golds_10, need_golds_all, least_num, refresh_cost,
		         refresh_time) = message.read<"cCiiiiCii">();
	}
};

/// An offer of the prop shop, for coins or diamonds.
struct PropVo {
	int index = 0, type_id = 0;
	/// What the server tells besides, which no screen shows.
	int count = 0, xingLev = 0, limitHave = 0;
	int limitCount = 0; ///< How many the player may still buy.
	int coin = 0, gold = 0;

	Price price(int64_t times = 1) const {
		return coin != 0 ? Price(times * coin, Money::Kind::Coins) : Price(times * gold, Money::Kind::Diamonds);
	}
	void read(engine::MessageReader& message) {
		std::tie(index, type_id, count, xingLev, limitCount, limitHave, coin, gold) = message.read<"iiichhii">();
	}
};

/// An offer for beast souls, or for diamonds when that price is above 0.
struct BeastSoulVo {
	int shopId = 0, type_id = 0, num = 1, price = 0, goldPrice = 0;

	void read(engine::MessageReader& message) {
		std::tie(shopId, type_id, num, price, goldPrice) = message.read<"iiiii">();
	}
	bool operator==(const BeastSoulVo&) const = default;
};

/// The shop for beast souls.
struct BeastSoulShop {
	int soulNum = 0;                 ///< Beast souls that the player has.
	int refershNum = 0, usedNum = 0; ///< How often it may be refreshed a day, and was.
	std::vector<BeastSoulVo> itemList;

	void read(engine::MessageReader& message) {
		std::tie(soulNum, refershNum, usedNum) = message.read<"ihh">();
		itemList = message.list<BeastSoulVo>();
	}
};

/// A coin bank.
struct GoldBagVo {
	int index = 0;
	bool active = false;
	int actVip = 0, actGolds = 0; ///< What it takes to activate it.
	int64_t saveGolds = 0, saveGoldsMax = 0;

	void read(engine::MessageReader& message);
	bool operator==(const GoldBagVo&) const = default;
};

} // namespace mirevale::shop
