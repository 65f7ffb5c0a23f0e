#pragma once

#include "modules/pay/shop/CoinPanel.h"
#include "modules/pay/shop/GoldBagPanel.h"
#include "pieces/OfferGrid.h"
#include "ui/ScreenView.h"

namespace mirevale::shop {

/// The shop with its five tabs: props, the mystery shop, coins, what beast souls buy, and banks for coins.
class ShopView : public ScreenView {
public:
	ShopView();
	/// The tab to open at; 0 stays at the present one.
	void setInfo(int newTab);
	void onEnter() override;
	void onExit() override;

private:
	enum Tab { Prop = 1, Mistory, Coin, BeastSoul, GoldBag };

	void updateTab(int newTab);
	/// Fills the open tab.
	void updateView();
	/// Fills a tab with what the server has told, if it is open.
	void showIn(Tab changed);
	void showProps();
	void showMistory();
	void showBeastSouls();
	/// Counts down to the next offers of the mystery shop, and asks for them then.
	void showDownTime(double seconds);
	void buyProp(const PropVo& prop, int count);
	/// Buys offers of the mystery shop after a question, which the player may switch off.
	void buyMistory(const std::vector<MistoryVo>& chosen, std::string question, const std::string& key);
	void refreshMistory();
	void buyForSouls(const BeastSoulVo& offer);

	Known<std::vector<PropVo>> props;
	/// Tells of the purchase of coins, too.
	Known<MistoryShop> mistory;
	Known<BeastSoulShop> souls;
	Known<std::vector<GoldBagVo>> bankList;
	int tab = Prop;
	OfferGrid offers;
	CoinPanel coins;
	GoldBagPanel banks;
};

} // namespace mirevale::shop
