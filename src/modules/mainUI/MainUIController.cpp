#include "modules/mainUI/MainUIController.h"

#include "common/Features.h"
#include "core/display.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "utils/UITools.h"
#include "utils/days.h"

namespace mirevale::mainUI {

MainUIController::MainUIController()
    : waiting(make<Node>()) {
	the<Display>().AIR_GROUP->add(waiting);
	the<Features>().announce("mainUI", [this](int) { onEnter(); });
	listen(HOME_STILL_OPEN, [this] {
		if (day != dayOf(the<Clock>().now())) opened();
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
