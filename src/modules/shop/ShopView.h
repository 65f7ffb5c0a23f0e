#pragma once

#include "base/ScreenView.h"
#include "modules/bag/OfferGrid.h"
#include "modules/shop/CoinPanel.h"
#include "modules/shop/GoldBagPanel.h"

namespace mirevale::shop {

/// The shop with its five tabs. What comes for a tab that isn't shown is drawn when its turn comes.
class ShopView : public ScreenView {
public:
	ShopView();
	/// The tab to open at; 0 stays at the present one.
	void setInfo(int newTab);
	void onEnter() override;
	void onExit() override;

private:
	void updateTab(int newTab);
	void updateView();
	void showProps();
	void showMistory();
	void showBeastSouls();
	/// Counts down to the next offers of the mystery shop, and asks for them then.
	void showDownTime(int seconds);
	/// Asks before something is bought, unless the player doesn't want to be asked.
	static void confirmPurchase(const std::string& question, const char* key, std::function<void()> buy);

	int tab = 1;
	bag::OfferGrid offers;
	CoinPanel coins;
	GoldBagPanel banks;
};

} // namespace mirevale::shop
