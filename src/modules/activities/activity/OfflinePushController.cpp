#include "modules/activities/activity/OfflinePushController.h"

#include "core/Edition.h"
#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "modules/activities/activity/ActivityController.h"
#include "modules/activities/activity/ChargePopup.h"
#include "modules/activities/activity/PagePopup.h"
#include "modules/battle/fight/FightEvents.h"
#include "player/RoleController.h"
#include "ui/HomeEvents.h"
#include "ui/ModulesManager.h"

namespace mirevale::activity {

namespace {

constexpr auto dayKey = "offlinePushyb", skipKey = "isbroken";

std::string today() {
	std::string day = timeConversion(the<Clock>().seconds(), "yyyy-mm-dd");
	std::erase(day, '/');
	return day;
}

/// Whether a gift has shown itself since the client was started; that outlasts a login.
struct Shown {
	bool once = false;
};

} // namespace

OfflinePushController::OfflinePushController() {
	listen(HOME_OPENED, [this](bool first) {
		if (!first || the<Edition>().MIREVALE_EXAMINE) return;
		daily.ask();
		single.ask();
	});
	listen(GlobalEventType::OFFLINE_REPORT_READ, [this] { IsPush(); });
}

bool OfflinePushController::skipsToday() const {
	auto& settings = the<Settings>();
	return settings.text(dayKey) == today() && settings.flag(skipKey, false);
}

void OfflinePushController::skipToday(bool skips) {
	auto& settings = the<Settings>();
	settings.setText(dayKey, today());
	settings.setFlag(skipKey, skips);
}

void OfflinePushController::IsPush() {
	constexpr int leastLevel = 25;
	const auto* role = mainRole();
	if (!role || role->level < leastLevel) return;
	// A new day forgets the choice.
	if (the<Settings>().text(dayKey) != today()) skipToday(false);
	if (skipsToday() || the<Shown>().once) return;
	if (!daily || !show(ChargePopup::Daily, *daily))
		if (single) show(ChargePopup::Single, *single);
}

bool OfflinePushController::show(int type, const ChargeGift& gift) {
	const bool hasGift = gift.state != Prize::Taken && gift.gift_typeId != 0;
	if (!the<ActivityController>().runs(type) || !hasGift) return false;
	the<Shown>().once = true;
	open<PagePopup>(type);
	return true;
}

} // namespace mirevale::activity
