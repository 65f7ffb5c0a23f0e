/*
 * Announces the opening of the home screen to the features and watches for a change of day. Its
 * node waiting carries both timers, and the destructor removes it because they use this object.
 */
#include "modules/mainUI/MainUIController.h"

#include "common/Features.h"
#include "core/CoreEvents.h"
#include "core/display.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "utils/UITools.h"
#include "utils/days.h"
#include "engine/base/Clock.h"

namespace mirevale::mainUI {

namespace {

/// The day on the server as well, whose clock may be a little late.
int settledDay() {
	constexpr double late = 2;
	// One second after midnight this still gives the day before.
	return dayOf(the<Clock>().now() - late);
}

} // namespace

MainUIController::MainUIController()
    : lastDay(settledDay())
    , waiting(make<Node>()) {
	the<Display>().AIR_GROUP->add(waiting);
	the<Features>().announce("mainUI", [](int) { open<MainUIView>(); });
	waiting->every(1, [this] {
		// The exchange stores the new day while comparing it, so a change fires once and not every
		// second.
		if (const int today = settledDay(); std::exchange(lastDay, today) != today) fire(ASK_ANEW);
	});
}

void MainUIController::opened() {
	const bool isFirst = std::exchange(first, false);
	fire(HOME_OPENED, isFirst);
	// HOME_OPENED goes out at each opening, the letters are wanted only at the first.
	if (!isFirst) return;
	if (UITools::isFirstIn("newMailGift_first"))
		waiting->after(60, [] { fire(GIFTS_WANTED); });
	else
		fire(GIFTS_WANTED);
}

} // namespace mirevale::mainUI
