#include "modules/daily/dailyGift/DailyGiftController.h"

#include "core/CurrentPlayer.h"
#include "core/days.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "modules/daily/dailyGift/DailyGiftView.h"
#include "pieces/HomeIcons.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::dailyGift {

namespace {

/// Remembers that a role has heard of the gift for the next day.
std::string promiseKey() { return "nextDayGift" + the<CurrentPlayer>().uid; }

} // namespace

DailyGiftController::DailyGiftController() {
	RegisterProtocal(24002, &DailyGiftController::giftWaits);
	the<Features>().announce("dailyGift", [](int) { open<DailyGiftView>(); });
	listen(GIFTS_WANTED, [this] { gifts.ask(); });
	listen(HOME_SEEN, [this] { next.ask(); });
	follows(gifts, [this](const DailyGifts& now) {
		the<Marks>().light("dailyGift", now.hasNews());
		if (claimsWelcome) claimWelcome();
	});
	follows(next, [this](const NextDayGift&) { showIcon(); });
}

void DailyGiftController::giftWaits() { gifts.ask(); }

void DailyGiftController::claim(int kind, AnswerAction done) {
	gifts.order({.message = MessageWriter(24001).write<"c">(kind), .done = std::move(done)});
}

void DailyGiftController::claimWelcome() {
	constexpr int welcome = 1;
	claimsWelcome = true;
	gifts.order({.message = MessageWriter(24001).write<"c">(welcome), .answered = [this] { claimsWelcome = false; }});
}

void DailyGiftController::claimNext() {
	// The texts of refusals are about the other gifts.
	next.order({.message = MessageWriter(24011), .refused = [](int) { refuse(""); }});
}

void DailyGiftController::promise() {
	the<Settings>().setFlag(promiseKey(), true);
	showIcon();
}

void DailyGiftController::showIcon() {
	constexpr int grown = 18;
	const auto gift = next.orEmpty();
	auto& icons = the<HomeIcons>();
	the<Marks>().light("nextDayGift", gift.canGet && !gift.finished);
	if (gift.finished)
		icons.hide(HomeIcon::NextDayGift);
	else if (gift.canGet)
		icons.show(HomeIcon::NextDayGift);
	else if (the<Settings>().flag(promiseKey()) || ownLevel() >= grown)
		icons.show(HomeIcon::NextDayGift,
		           {.seconds = static_cast<double>(oneDay - secondsOfDay(the<Clock>().seconds())),
		            .then = IconText::CanBeTaken,
		            .onEnd = [this] { next.ask(); }});
}

} // namespace mirevale::dailyGift
