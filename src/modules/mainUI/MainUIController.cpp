#include "modules/mainUI/MainUIController.h"

#include "common/Features.h"
#include "core/display.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "utils/UITools.h"

namespace mirevale::mainUI {

namespace {

/// The number of the day, which begins at midnight in China.
int64_t dayNow() {
	constexpr int64_t day = 24 * 3600, china = 8 * 3600;
	return (static_cast<int64_t>(the<Clock>().seconds()) + china) / day;
}

} // namespace

MainUIController::MainUIController()
    : waiting(make<Node>()) {
	the<Display>().AIR_GROUP->add(waiting);
	the<Features>().announce("mainUI", [this](int) { onEnter(); });
	listen(HOME_STILL_OPEN, [this] {
		if (day != dayNow()) opened();
	});
}

void MainUIController::onEnter() { open<MainUIView>(); }

void MainUIController::opened() {
	const int64_t today = dayNow();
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
