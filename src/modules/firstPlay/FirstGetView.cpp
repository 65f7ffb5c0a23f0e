#include "modules/firstPlay/FirstGetView.h"

#include "modules/dailyGift/DailyGiftController.h"
#include "modules/firstPlay/FirstPlayController.h"
#include "modules/firstPlay/giftCells.h"

namespace mirevale::firstPlay {

FirstGetView::FirstGetView()
    : PopupView("firstPlay/getGoodsView.xml") {
	onTap("sureBtn", [this] {
		constexpr int welcome = 1;
		FirstPlayController::getInstance().done();
		onExit();
		dailyGift::DailyGiftController::getInstance().request24001(welcome);
	});
}

void FirstGetView::setInfo(const GuideStep& step) {
	setText("tip", step.tip);
	showGifts(*find("goods"), step.gifts);
}

} // namespace mirevale::firstPlay
