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
	RegisterProtocal(30170, &OfflinePushController::response30170);
	RegisterProtocal(30390, &OfflinePushController::response30390);
	listen(HOME_OPENED, [this](bool first) {
		if (!first || the<Edition>().MIREVALE_EXAMINE) return;
		request(ChargePopup::Daily);
		request(ChargePopup::Single);
	});
	listen(GlobalEventType::OFFLINE_REPORT_READ, [this] { IsPush(); });
}

void OfflinePushController::request(int type) { AskGame(type == ChargePopup::Daily ? 30170 : 30390); }

void OfflinePushController::response30170() {
	auto [time, sign, gift, had, total] = ReadFmt<"iciii">();
	gifts[ChargePopup::Daily] = {time, bag::prizeState(sign, 2, 1), gift, had, total};
	fire(CHARGE_GIFT, ChargePopup::Daily);
}

void OfflinePushController::response30390() {
	auto [time, sign, gift, money] = ReadFmt<"icii">();
	gifts[ChargePopup::Single] = {time, bag::prizeState(sign, 2, 1), gift, 0, money};
	fire(CHARGE_GIFT, ChargePopup::Single);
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
	const auto* role = role::mainRole();
	if (!role || role->level < leastLevel) return;
	// A new day forgets the choice.
	if (the<Settings>().text(dayKey) != today()) skipToday(false);
	if (!skipsToday() && !the<Shown>().once) chooseActivity();
}

void OfflinePushController::chooseActivity() {
	const auto& model = ActivityController::getInstance().model;
	for (int type : {ChargePopup::Daily, ChargePopup::Single}) {
		auto found = gifts.find(type);
		if (!model.runs(type) || found == gifts.end() || found->second.state == bag::Prize::Taken) continue;
		the<Shown>().once = true;
		the<Marks>().putOut(fmt::format("activity_{}", type));
		open<PagePopup>(type);
		return;
	}
}

} // namespace mirevale::activity
