#include "modules/activities/activity/ActivityController.h"

#include "core/Edition.h"
#include "modules/activities/activity/ActivityPages.h"
#include "modules/activities/activity/ActivityView.h"
#include "modules/activities/activity/FundInvestController.h"
#include "modules/activities/activity/GuardianExchange.h"
#include "modules/activities/activity/OfflinePushController.h"
#include "modules/activities/activity/pages.h"
#include "ui/Advices.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"

namespace mirevale::activity {

ActivityController::ActivityController() {
	follows(list, [this](const ActivityList& now) { showMarks(now); });
	follows(doubled, [](const auto& now) {
		auto found = std::ranges::find(now, 1, &DoubledVo::flag);
		the<HomeIcons>().showDouble(found == now.end() ? 0 : found->type);
	});
	if (!the<Edition>().MIREVALE_EXAMINE) {
		listen(HOME_SEEN, [this] {
			list.ask();
			doubled.ask();
		});
	}
	// The home screen names the packs, whose type is 0, by another number.
	constexpr int packs = -1, firstCharge = 1, advice = 0;
	the<Features>().announce("activity", [this](int place) { place == packs ? openActivityById(0) : onEnter(place); });
	the<Features>().announce("guardianExchange", [](int) { open<GuardianExchange>(); });
	the<Advices>().offer(advice, [this] { return runs(firstCharge); });
	addPages();
	// What the home screen shows of these must be known without their pages.
	the<FundInvestController>();
	the<OfflinePushController>();
}

void ActivityController::onEnter(int type) {
	if (type == 0 || !the<ActivityPages>().openLink(type)) open<ActivityView>(type);
}

void ActivityController::openActivityById(int type) {
	if (!the<ActivityPages>().openLink(type)) open<ActivityView>(type);
}

void ActivityController::showMarks(const ActivityList& now) {
	auto light = [](int type, bool waits) { the<Marks>().light(fmt::format("activity.{}", type), waits); };
	for (int type : std::exchange(marked, {})) light(type, false);
	for (const auto& [type, state] : now.all) {
		if (state.act_time == 0 || state.act_sign == 0) continue;
		light(type, true);
		marked.insert(type);
	}
	the<HomeIcons>().followActivities(now.all);
}

} // namespace mirevale::activity
