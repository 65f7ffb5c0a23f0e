#include "modules/home/town/MainUIController.h"

#include "core/CoreEvents.h"
#include "core/days.h"
#include "core/display.h"
#include "engine/base/Clock.h"
#include "modules/home/town/MainUIView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/UITools.h"

namespace mirevale::town {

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
	the<Features>().announce("town", [](int) { open<MainUIView>(); });
	waiting->every(1, [this] {
		if (const int today = settledDay(); std::exchange(lastDay, today) != today) fire(ASK_ANEW);
	});
}

void MainUIController::opened() {
	const bool isFirst = std::exchange(first, false);
	fire(HOME_OPENED, isFirst);
	if (!isFirst) return;
	if (UITools::isFirstIn("newMailGift_first"))
		waiting->after(60, [] { fire(GIFTS_WANTED); });
	else
		fire(GIFTS_WANTED);
}

} // namespace mirevale::town
