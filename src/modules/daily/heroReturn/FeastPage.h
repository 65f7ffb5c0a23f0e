#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "modules/daily/dailyTasks/ActivenessAwardItem.h"
#include "modules/daily/heroReturn/FeastVo.h"
#include "modules/daily/heroReturn/heroReturn_lang.h"
#include "pieces/Chest.h"
#include "pieces/OfferGrid.h"
#include "pieces/PrizeList.h"

namespace mirevale::heroReturn {

/// An event of some days with four tabs: a gift for each day, chests for the day's tasks, gifts for top-ups, and offers
/// at a discount. There is one for players who return and one after a merger of servers.
class FeastPage : public activity::ActivityPage {
public:
	void onEnter() override;

protected:
	/// The number before the event's first message.
	explicit FeastPage(int newFirst);
	/// Shows the gifts of the days, of which each event has a message of its own.
	template <class Days>
	void showsDays(Known<Days>& days) {
		shows(days, [this, &days](const Days& now) { showDays(days, now); });
	}

private:
	enum Tab { Gifts = 1, Tasks, Charges, Offers };

	/// Says on a tab whether something can be taken there.
	void markTab(Tab each, bool waits);
	void switchTab(int newTab);
	void showDays(KnownBase& days, const FeastDaysVo& now);
	void showTime();
	/// Claims one of the prizes that are shown, and tells what came of it.
	static void claim(KnownBase& prizes, const MessageWriter& message);
	void showChests();
	void showCharges(const ChargeGiftsVo& now);
	void showCharge(const char* panel, const ChargeGiftVo& gift, int kind);
	void showOffers(const std::vector<FeastOfferVo>& now);
	void buy(int id);

	const int first;
	int tab = Gifts;
	/// They open when so much was done for the day's tasks.
	Known<std::vector<Chest>> chests;
	Known<ChargeGiftsVo> charges;
	Known<std::vector<FeastOfferVo>> offers;
	PrizeList gifts;
	/// The day's tasks, which fill the bar of the chests.
	RowList<dailyTasks::ActivenessAwardItem> tasks;
	OfferGrid grid;
	/// Until the event ends, once that is known.
	std::optional<TimeLeft> left;
};

/// The event for players who return.
class HeroReturnPage : public FeastPage {
public:
	HeroReturnPage();

private:
	Known<ReturnDaysVo> days{54001, heroReturn_lang};
};

/// The event after a merger of servers.
class JieriPage : public FeastPage {
public:
	JieriPage();

private:
	Known<FeastDaysVo> days{55001, heroReturn_lang};
};

} // namespace mirevale::heroReturn
