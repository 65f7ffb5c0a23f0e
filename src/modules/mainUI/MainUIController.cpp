#include "modules/mainUI/MainUIController.h"

#include "common/Features.h"
#include "core/display.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/MainUIView.h"
#include "utils/UITools.h"

namespace mirevale::mainUI {

MainUIController::MainUIController()
    : waiting(make<Node>()) {
	the<Display>().AIR_GROUP->add(waiting);
	the<Features>().announce("mainUI", [this](int) { onEnter(); });
}

void MainUIController::onEnter() { open<MainUIView>(); }

void MainUIController::opened() {
	const bool isFirst = std::exchange(first, false);
	fire(HOME_OPENED, isFirst);
	if (!isFirst) return;
	if (UITools::isFirstIn("newMailGift_first"))
		waiting->after(60, [] { fire(GIFTS_WANTED); });
	else
		fire(GIFTS_WANTED);
}

} // namespace mirevale::mainUI
