#include "modules/home/town/MainUIController.h"

#include "core/CoreEvents.h"
#include "core/days.h"
#include "engine/base/Clock.h"
#include "modules/home/town/MainUIView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/UITools.h"

namespace mirevale::town {

MainUIController::MainUIController()
    : ahead(the<Clock>().now() - the<Clock>().steady())
    , lastDay(today()) {
	the<Features>().announce("town", [](int) { open<MainUIView>(); });
	RegisterProtocal(13021, &MainUIController::timeTold);
	every(1, [this] {
		if (const int now = today(); std::exchange(lastDay, now) != now) fire(ASK_ANEW);
	});
}

int MainUIController::today() const {
	// The server may notice it a little later.
	constexpr double late = 2;
	return dayOf(the<Clock>().steady() + ahead - late);
}

void MainUIController::timeTold() {
	auto [kind, time] = ReadFmt<"ci">();
	ahead = static_cast<double>(time) - the<Clock>().steady();
}

void MainUIController::opened() {
	const bool isFirst = std::exchange(first, false);
	fire(HOME_OPENED, isFirst);
	fire(HOME_SEEN);
	if (!isFirst) return;
	if (UITools::isFirstIn("newMailGift_first"))
		after(60, [] { fire(GIFTS_WANTED); });
	else
		fire(GIFTS_WANTED);
}

} // namespace mirevale::town
