#include "modules/mainUI/MainUIController.h"

#include "common/Features.h"
#include "core/CoreEvents.h"
#include "core/display.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "modules/mainUI/newDay.h"
#include "utils/UITools.h"
#include "utils/days.h"

namespace mirevale::mainUI {

namespace {

/// The day on the server as well, whose clock may be a little late.
int settledDay() {
	constexpr double late = 2;
	return dayOf(the<Clock>().now() - late);
}

} // namespace

MainUIController::MainUIController()
    : lastDay(settledDay())
    , waiting(make<Node>()) {
	the<Display>().AIR_GROUP->add(waiting);
	the<Features>().announce("mainUI", [this](int) { onEnter(); });
	listen(NEW_DAY, [this] {
		if (the<MainUIView>().isShown()) opened();
	});
	waiting->every(1, [this] {
		if (const int today = settledDay(); std::exchange(lastDay, today) != today) {
			fire(NEW_DAY);
			fire(ASK_ANEW);
		}
	});
}

void MainUIController::onEnter() { open<MainUIView>(); }

void MainUIController::opened() {
	const int today = dayOf(the<Clock>().now());
	const bool newDay = std::exchange(day, today) != today;
	const bool isFirst = std::exchange(first, false) || newDay;
	fire(HOME_OPENED, isFirst);
	if (!isFirst) return;
	if (UITools::isFirstIn("newMailGift_first"))
		waiting->after(60, [] { fire(GIFTS_WANTED); });
	else
		fire(GIFTS_WANTED);
}

} // namespace mirevale::mainUI
