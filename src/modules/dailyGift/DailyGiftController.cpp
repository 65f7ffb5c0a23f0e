#include "modules/dailyGift/DailyGiftController.h"

#include "engine/base/Clock.h"
#include "language/Texts.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"

#include <ctime>

namespace mirevale::dailyGift {

namespace {

/// Until the player's next day begins.
double secondsToMidnight() {
	auto now = static_cast<std::time_t>(the<Clock>().seconds());
	std::tm day = *std::localtime(&now);
	day.tm_hour = day.tm_min = day.tm_sec = 0;
	++day.tm_mday;
	day.tm_isdst = -1;
	return std::difftime(std::mktime(&day), now);
}

} // namespace

DailyGiftController::DailyGiftController() {
	RegisterProtocal(24001, &DailyGiftController::response24001);
	RegisterProtocal(24010, &DailyGiftController::response24010);
	RegisterProtocal(24011, &DailyGiftController::response24011);
	listen(HOME_OPENED, [this](bool) { request24010(); });
}

void DailyGiftController::response24001() { succeeded(dailyGift_lang); }

void DailyGiftController::response24010() {
	constexpr int finished = 2, claimable = 1;
	auto [status, canGet] = ReadFmt<"cc">();
	model = {.finished = status == finished, .canGet = canGet == claimable};
	showIcon();
}

void DailyGiftController::showIcon() {
	using namespace mainUI;
	auto& icons = the<HomeIcons>();
	if (model.finished)
		icons.hide(HomeIcon::NextDayGift);
	else if (model.canGet)
		icons.show(HomeIcon::NextDayGift);
	else
		icons.show(HomeIcon::NextDayGift, {.seconds = secondsToMidnight(),
		                                   .then = IconText::CanBeTaken,
		                                   .onEnd = [this] { request24010(); }});
}

void DailyGiftController::response24011() {
	if (succeeded(dailyGift_lang)) request24010();
}

} // namespace mirevale::dailyGift
