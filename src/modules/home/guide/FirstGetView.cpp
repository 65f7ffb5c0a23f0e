/*
 * Shows the goods of all gifts of a guide step in one row, and claims them with one button.
 */
#include "modules/home/guide/FirstGetView.h"

#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/home/guide/FirstPlayController.h"
#include "pieces/ActivityUtils.h"
#include "pieces/flyToBag.h"

namespace mirevale::guide {

FirstGetView::FirstGetView()
    : PopupView("guide/getGoodsView.xml") {
	onTap("sureBtn", [this] {
		the<FirstPlayController>().done();
		// The goods fly off from the popup's own row, so this comes before leaving it.
		flyToBag(*find<GoodsRow>("goods"));
		onExit();
		the<dailyGift::DailyGiftController>().claimWelcome();
	});
}

void FirstGetView::setInfo(const GuideStep& step) {
	setText("tip", step.tip);
	std::vector<BaseGoods> goods;
	// Several gifts are joined into one list, in the order of the step.
	for (int gift : step.gifts) std::ranges::move(ActivityUtils::getGoodsInfo(gift), std::back_inserter(goods));
	find<GoodsRow>("goods")->show(goods);
}

} // namespace mirevale::guide
