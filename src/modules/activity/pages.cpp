/*
 * Tells the registry of activities how to build the page for each type number. Most entries are a
 * plain class and its number; those whose constructor needs an argument bring a function that
 * passes it. One type opens a view of its own instead of a page.
 */
#include "modules/activity/pages.h"

#include "modules/activity/ActivityPages.h"
#include "modules/activity/ActivitySummer.h"
#include "modules/activity/ChargePopup.h"
#include "modules/activity/ContinuousPage.h"
#include "modules/activity/DailyChargePage.h"
#include "modules/activity/DiamondPacketPage.h"
#include "modules/activity/FirstChargePage.h"
#include "modules/activity/FundInvestPage.h"
#include "modules/activity/LadderPage.h"
#include "modules/activity/MonthCardPage.h"
#include "modules/activity/NewFirstCharge.h"
#include "modules/activity/RankingPage.h"
#include "modules/activity/RedPacketPage.h"
#include "modules/activity/SevenDaysPage.h"
#include "modules/activity/YuChongPage.h"
#include "modules/title/CrossTitleView.h"

namespace mirevale::activity {

void addPages() {
	auto& pages = the<ActivityPages>();
	// The function keeps a reference to the ladder, not a copy, so what ladders() returns must
	// outlive it.
	for (const Ladder& ladder : ladders())
		pages.add(ladder.type, [&ladder] { return std::make_unique<LadderPage>(ladder); });
	pages.add<FirstChargePage>(1);
	pages.add<ContinuousPage>(3);
	pages.add<MonthCardPage>(6);
	pages.add<FundInvestPage>(10);
	pages.add<DailyChargePage>(12);
	pages.add<RedPacketPage>(14);
	pages.add<NewFirstCharge>(33);
	pages.add<YuChongPage>(35);
	pages.add<DiamondPacketPage>(40);
	pages.add<SevenDaysPage>(41);
	pages.add<ActivitySummer>(45);
	// The kind is both the number of the activity and what the popup is built with, so the values
	// of the enum must match the server's types.
	for (auto kind : {ChargePopup::Daily, ChargePopup::Single})
		pages.add(kind, [kind] { return std::make_unique<ChargePopup>(kind); });
	// The season of top-ups and that of spending, with the first of their messages.
	for (auto [type, message] : {std::pair(38, 30510), std::pair(39, 30513)})
		pages.add(type, [season = type, first = message] { return std::make_unique<RankingPage>(season, first); });
	constexpr int hallOfFame = 25;
	pages.addLink(hallOfFame, [] { open<title::CrossTitleView>(); });
}

} // namespace mirevale::activity
