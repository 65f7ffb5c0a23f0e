#pragma once

#include "common/SeenPrices.h"
#include "modules/activenessAward/ActivenessAwardItem.h"
#include "modules/activity/ActivityPage.h"
#include "modules/bag/OfferGrid.h"
#include "modules/bag/PrizeList.h"
#include "modules/heroReturn/FeastVo.h"

namespace mirevale::heroReturn {

/// An event of some days with four tabs: a gift for each day, chests for the day's tasks, gifts for top-ups, and offers
/// at a discount. There is one for players who return and one after a merger of servers.
class FeastPage : public activity::ActivityPage {
public:
	/// The number before the event's first message, and whether the event tells how long the player was away.
	FeastPage(int newFirst, bool newTellsAbsence);

	/// Asks for what the present tab shows.
	void ask() override;

private:
	enum Tab { Gifts = 1, Tasks, Charges, Offers };

	void switchTab(int newTab);
	void showGifts();
	void showTasks();
	void showChests();
	void showCharges();
	void showOffers();
	void showCharge(const char* panel, const ChargeGiftVo& gift, int kind);

	const int first;
	const bool tellsAbsence;
	int tab = Gifts;
	bag::PrizeList gifts;
	/// The day's tasks, which fill the bar of the chests.
	RowList<activenessAward::ActivenessAwardItem> tasks;
	std::vector<TaskChestVo> chests;
	bag::OfferGrid offers;
	/// What can be bought and how often, which changes with each purchase.
	SeenPrices<bool> seen{[this] {
		if (isShown()) ask();
	}};
};

/// The event for players who return.
class HeroReturnPage : public FeastPage {
public:
	HeroReturnPage();
};

/// The event after a merger of servers.
class JieriPage : public FeastPage {
public:
	JieriPage();
};

} // namespace mirevale::heroReturn
