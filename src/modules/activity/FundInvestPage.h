#pragma once

#include "modules/activity/ActivityPage.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::activity {

/// The investment fund: bought once, it pays at many levels; and the more players buy it, the more everybody gets.
class FundInvestPage : public ActivityPage {
public:
	FundInvestPage();
	void ask() override;

private:
	enum Tab { Own = 1, Everybody };

	void show();
	void buy();
	/// The price, what it brings in all, and the VIP level that it takes.
	struct Terms {
		int price, total, vip;
	};
	static Terms terms();

	bag::PrizeList prizes;
	/// Whether the player has just asked for the fund.
	bool buying = false;
};

} // namespace mirevale::activity
