#include "modules/dailyGift/DailyGiftController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "core/CurrentPlayer.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/dailyGift/DailyGiftEvents.h"
#include "modules/dailyGift/DailyGiftView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/role/RoleController.h"
#include "utils/days.h"

#include <algorithm>

namespace mirevale::dailyGift {

namespace {
constexpr auto mark = "dailyGift_new";
} // namespace

DailyGiftController::DailyGiftController() {
	RegisterProtocal(24000, &DailyGiftController::response24000);
	RegisterProtocal(24001, &DailyGiftController::response24001);
	RegisterProtocal(24002, &DailyGiftController::response24002);
	RegisterProtocal(24010, &DailyGiftController::response24010);
	RegisterProtocal(24011, &DailyGiftController::response24011);
	RegisterProtocal(27000, &DailyGiftController::response27000);
	the<Features>().announce("dailyGift", [](int) { open<DailyGiftView>(); });
	listen(GIFTS_WANTED, [this] { request24000(); });
	listen(HOME_OPENED, [this](bool) {
		request24010();
		// What is still to be taken isn't forgotten when the player has seen it once.
		if (std::ranges::any_of(model.giftList, &DailyGiftVo::isCanGet)) the<Marks>().light(mark);
	});
}

void DailyGiftController::response24000() {
	auto gifts = ReadList<DailyGiftVo>();
	std::ranges::stable_sort(gifts, std::greater(), &DailyGiftVo::isCanGet);
	model.giftList = std::move(gifts);
	fire(DAILY_GIFT_LIST);
	const bool waits = !model.giftList.empty() && model.giftList.front().isCanGet;
	the<Marks>().light(mark, waits && !the<DailyGiftView>().isShown());
}

void DailyGiftController::response24001() {
	if (succeeded(dailyGift_lang)) request24000();
}

void DailyGiftController::response24002() { the<Marks>().light(mark); }

void DailyGiftController::response27000() {
	constexpr int done = 1;
	const int result = ReadFmt<"c">();
	if (result == done) return the<bag::BagController>().request15001(LOCATION_BAG);
	refuse(other_lang.list("giftResult")[result]);
}

void DailyGiftController::response24010() {
	constexpr int finished = 2, claimable = 1;
	auto [status, canGet] = ReadFmt<"cc">();
	model.finished = status == finished;
	model.canGet = canGet == claimable;
	showIcon();
}

void DailyGiftController::showIcon(bool promised) {
	using namespace mainUI;
	// Beginners see the icon from when they hear of the gift.
	constexpr int grown = 18;
	const auto* role = role::mainRole();
	const std::string heard = "nextDayGift" + the<CurrentPlayer>().uid;
	if (promised) the<Settings>().setFlag(heard, true);
	auto& icons = the<HomeIcons>();
	the<Marks>().light("nextDayGift_new", model.canGet && !model.finished);
	if (model.finished)
		icons.hide(HomeIcon::NextDayGift);
	else if (model.canGet)
		icons.show(HomeIcon::NextDayGift);
	else if (the<Settings>().flag(heard) || (role && role->level >= grown))
		icons.show(HomeIcon::NextDayGift,
		           {.seconds = static_cast<double>(oneDay - secondsOfDay(the<Clock>().seconds())),
		            .then = IconText::CanBeTaken,
		            .onEnd = [this] { request24010(); }});
}

void DailyGiftController::response24011() {
	if (succeeded(dailyGift_lang)) request24010();
}

} // namespace mirevale::dailyGift
