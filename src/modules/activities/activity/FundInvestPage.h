#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/activities/activity/FundInvestController.h"

namespace mirevale::activity {

/// The investment fund: bought once, it pays at many levels; and the more players buy it, the more everybody gets.
class FundInvestPage : public ActivityPage {
public:
	FundInvestPage();

private:
	enum Tab { Own = 1, Everybody };

	void show();
	/// The prizes for levels, and those that everybody gets.
	std::vector<Prize> ownPrizes() const;
	std::vector<Prize> sharedPrizes() const;
	void buy();
	/// The price, what it brings in all, and the VIP level that it takes.
	struct Terms {
		int price, total, vip;
	};
	static Terms terms();

	FundInvestController& fund = the<FundInvestController>();
	PrizeList prizes;
};

} // namespace mirevale::activity
