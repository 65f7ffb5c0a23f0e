#include "modules/activities/activity/pages.h"

#include "modules/activities/activity/ActivityPages.h"
#include "modules/activities/activity/ActivitySummer.h"
#include "modules/activities/activity/ChargePopup.h"
#include "modules/activities/activity/ContinuousPage.h"
#include "modules/activities/activity/DailyChargePage.h"
#include "modules/activities/activity/DiamondPacketPage.h"
#include "modules/activities/activity/FirstChargePage.h"
#include "modules/activities/activity/FundInvestPage.h"
#include "modules/activities/activity/Ladder.h"
#include "modules/activities/activity/MonthCardPage.h"
#include "modules/activities/activity/NewFirstCharge.h"
#include "modules/activities/activity/PrepaidPage.h"
#include "modules/activities/activity/RankingPage.h"
#include "modules/activities/activity/RedPacketPage.h"
#include "modules/activities/activity/SevenDaysPage.h"
#include "modules/trainer/title/CrossTitleView.h"

namespace mirevale::activity {

void addPages() {
	auto& pages = the<ActivityPages>();
	for (const Ladder& ladder : ladders()) pages.add(ladder.type, [&ladder] { return ladder.page(ladder); });
	pages.add<FirstChargePage>(1);
	pages.add<ContinuousPage>(3);
	pages.add<MonthCardPage>(6);
	pages.add<FundInvestPage>(10);
	pages.add<DailyChargePage>(12);
	pages.add<RedPacketPage>(14);
	pages.add<NewFirstCharge>(33);
	pages.add<PrepaidPage>(35);
	pages.add<DiamondPacketPage>(40);
	pages.add<SevenDaysPage>(41);
	pages.add<ActivitySummer>(45);
	for (auto kind : {ChargePopup::Daily, ChargePopup::Single})
		pages.add(kind, [kind] { return std::make_unique<ChargePopup>(kind); });
	// The season of top-ups and that of spending, with the first of their messages.
	for (auto [type, message] : {std::pair(38, 30510), std::pair(39, 30513)})
		pages.add(type, [season = type, first = message] { return std::make_unique<RankingPage>(season, first); });
	constexpr int hallOfFame = 25;
	pages.addLink(hallOfFame, [] { open<title::CrossTitleView>(); });
}

} // namespace mirevale::activity
