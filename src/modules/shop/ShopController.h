#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/shop/ShopVo.h"

#include <optional>

namespace mirevale::shop {

/// The shop's tabs.
enum ShopTypeList { Prop = 1, Mistory, Coin, BeastSoul, GoldBag };

/// Sells props, the offers of the mystery shop and those for beast souls, and coins, and keeps coins in banks.
class ShopController : public Controller<ShopController> {
public:
	ShopController();
	/// What was bought meanwhile is unknown. The prices that change are asked for by themselves.
	void onReconnect() override {
		if (!model) return;
		getPropInfo();
		request28800();
	}

	/// What the server told last of each tab.
	std::vector<PropVo> propVoList;
	std::optional<MistoryShop> model;
	std::optional<BeastSoulShop> souls;
	std::vector<GoldBagVo> banks;

	/// Opens the shop at a tab; 0 stays at the one that was shown last.
	void onEnter(int tab);
	/// Asks for what all tabs show.
	void askAll();

	void request26000() { AskGame(26000); }
	/// Buys offers of the mystery shop by their indexes.
	void request26001(const std::vector<int>& indexes);
	/// Has the mystery shop offer other things, for diamonds.
	void request26002();
	/// Buys coins so many times.
	void request26003(int times);
	void getPropInfo() { AskGame(26010); }
	void buyProp(int index, int count) { SendFmtToGame<"ih">(26011, index, count); }

	void request58051() { AskGame(58051); }
	/// Buys an offer for beast souls.
	void request58052(int shopId);
	/// Has other things offered for beast souls.
	void request58053();

	void request28800() { AskGame(28800); }
	enum BankWay { Deposit = 1, Withdraw };
	void request28801(int index, BankWay way, int64_t amount) { SendFmtToGame<"ccI">(28801, index, way, amount); }
	void request28802(int index) { SendFmtToGame<"c">(28802, index); }

private:
	void response26000();
	void response26001();
	void response26002();
	void response26003();
	void response26010();
	void response26011();
	void response58051();
	void response58052();
	void response28800();
	void response28801();

	/// Takes over the money that an answer tells of.
	static void setMoney(std::optional<uint32_t> coins, int golds);
	/// The mystery shop's prices and those of coins, which nobody pays unseen.
	SeenPrices<bool> seen{[this] { request26000(); }};
	/// The same of those for beast souls.
	SeenPrices<bool> seenSouls{[this] { request58051(); }};
};

} // namespace mirevale::shop
