#include "modules/activity/ActivityController.h"

#include "base/ModulesManager.h"
#include "common/Advices.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "core/Edition.h"
#include "modules/activity/ActivityPages.h"
#include "modules/activity/ActivityView.h"
#include "modules/activity/FundInvestController.h"
#include "modules/activity/OfflinePushController.h"
#include "modules/activity/pages.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/recharge/RechargeEvents.h"

namespace mirevale::activity {

ActivityController::ActivityController() {
	// While the store reviews the game there are no activities.
	if (!the<Edition>().MIREVALE_EXAMINE) {
		RegisterProtocal(30090, &ActivityController::response30090);
		listen(HOME_OPENED, [this](bool first) {
			request30090();
			if (first) request30030();
		});
		listen(HOME_STILL_OPEN, [this] { request30030(); });
		// A top-up may have earned something, here and at home.
		listen(recharge::VIP_STATE, [this] { request30090(); });
	}
	RegisterProtocal(30030, &ActivityController::response30030);
	RegisterProtocal(30415, &ActivityController::response30415);
	// The home screen names the packs, whose type is 0, by another number.
	constexpr int packs = -1, firstCharge = 1, advice = 0;
	the<Features>().announce("activity", [this](int place) { place == packs ? openActivityById(0) : onEnter(place); });
	the<Advices>().offer(advice, [this] { return model.runs(firstCharge); });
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

void ActivityController::response30090() {
	std::map<int, mainUI::ActivityState> all;
	std::vector<ActivityEntry> shown;
	for (auto [type, time, sign] : ReadList<"cic">()) {
		const mainUI::ActivityState state{time, sign};
		all[type] = state;
		if (time != 0) shown.push_back({state, type});
	}
	// A month card can be bought, and the flowers looked at, also when they don't run.
	constexpr int monthCard = 6, flowers = 29;
	for (int type : {monthCard, flowers})
		if (auto found = all.find(type); found != all.end() && found->second.act_time == 0)
			shown.push_back({{ActivityEntry::standby, 0}, type});
	for (const auto& [type, state] : model.act_list)
		if (!all.contains(type)) the<Marks>().putOut(fmt::format("activity_{}", type));
	model.act_list = std::move(all);
	model.openList = std::move(shown);
	for (const auto& [type, state] : model.act_list)
		the<Marks>().light(fmt::format("activity_{}", type), state.act_time != 0 && state.act_sign > 0);
	fire(ACTIVITY_ALL);
	the<mainUI::HomeIcons>().followActivities(model.act_list);
}

void ActivityController::response30030() {
	int doubled = 0;
	for (auto [type, flag] : ReadList<"cc">())
		if (flag == 1 && doubled == 0) doubled = type;
	the<mainUI::HomeIcons>().showDouble(doubled);
}

} // namespace mirevale::activity
