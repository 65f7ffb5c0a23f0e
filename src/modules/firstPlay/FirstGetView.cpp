#include "modules/firstPlay/FirstGetView.h"

#include "modules/activity/ActivityUtils.h"
#include "modules/bag/flyToBag.h"
#include "modules/dailyGift/DailyGiftController.h"
#include "modules/firstPlay/FirstPlayController.h"

namespace mirevale::firstPlay {

FirstGetView::FirstGetView()
    : PopupView("firstPlay/getGoodsView.xml") {
	onTap("sureBtn", [this] {
		FirstPlayController::getInstance().done();
		bag::flyToBag(*find<bag::GoodsRow>("goods"));
		onExit();
		dailyGift::DailyGiftController::getInstance().claimWelcome();
	});
}

void FirstGetView::setInfo(const GuideStep& step) {
	setText("tip", step.tip);
	std::vector<bag::BaseGoods> goods;
	for (int gift : step.gifts)
		std::ranges::move(activity::ActivityUtils::getGoodsInfo(gift), std::back_inserter(goods));
	find<bag::GoodsRow>("goods")->show(goods);
}

} // namespace mirevale::firstPlay
