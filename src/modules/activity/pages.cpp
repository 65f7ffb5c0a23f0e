#include "modules/activity/pages.h"

#include "modules/activity/ActivityPages.h"
#include "modules/activity/LadderPage.h"
#include "modules/activity/NewFirstCharge.h"
#include "modules/title/TitleController.h"

namespace mirevale::activity {

void addPages() {
	auto& pages = the<ActivityPages>();
	for (const Ladder& ladder : ladders())
		pages.add(ladder.type, [&ladder] { return std::make_unique<LadderPage>(ladder); });
	pages.add<NewFirstCharge>(33);
	constexpr int hallOfFame = 25;
	pages.addLink(hallOfFame, [] { title::TitleController::getInstance().openCrossTitle(); });
}

} // namespace mirevale::activity
