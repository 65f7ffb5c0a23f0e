/*
 * Decides whether a top-up gift opens by itself. The first opening of the home screen asks for
 * both gifts, and reading the offline report calls IsPush(), which works with whatever has arrived
 * by then. The player's wish to skip lives in Settings as a day and a flag that belong together,
 * while Shown lasts only as long as the client runs.
 */
#include "modules/activity/OfflinePushController.h"

#include "base/ModulesManager.h"
#include "common/Marks.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "modules/activity/ActivityController.h"
#include "modules/activity/ChargePopup.h"
#include "modules/activity/PagePopup.h"
#include "modules/fight/FightEvents.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"
#include "utils/utils.h"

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
	// The flag counts only together with today's date; one left from another day reads as no wish
	// to skip.
	return settings.text(dayKey) == today() && settings.flag(skipKey, false);
}

void OfflinePushController::skipToday(bool skips) {
	auto& settings = the<Settings>();
	settings.setText(dayKey, today());
	settings.setFlag(skipKey, skips);
}

void OfflinePushController::IsPush() {
	constexpr int leastLevel = 25;
	const auto* role = role::mainRole();
	// Level 24 is turned away, 25 goes on.
	if (!role || role->level < leastLevel) return;
	// A new day forgets the choice.
	if (the<Settings>().text(dayKey) != today()) skipToday(false);
	if (skipsToday() || the<Shown>().once) return;
	// The daily gift goes first. The single one gets its turn when the daily is unknown or show()
	// refuses it, so at most one opens.
	if (!daily || !show(ChargePopup::Daily, *daily))
		if (single) show(ChargePopup::Single, *single);
}

bool OfflinePushController::show(int type, const ChargeGift& gift) {
	// Refusing comes before once is set, so a gift that isn't running or was taken doesn't use up
	// the one showing.
	if (!the<ActivityController>().runs(type) || gift.state == bag::Prize::Taken) return false;
	the<Shown>().once = true;
	the<Marks>().putOut(fmt::format("activity_{}", type));
	open<PagePopup>(type);
	return true;
}

} // namespace mirevale::activity
