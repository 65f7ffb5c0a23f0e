/*
 * Welcomes a new player with the goods of a guide step. setInfo fills the row, and the button ends
 * the step, sends the goods flying to the bag, closes the popup and claims them, in that order.
 */
#pragma once

#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/home/guide/FirstPlayController.h"
#include "modules/home/guide/Guide.h"
#include "pieces/ActivityUtils.h"
#include "pieces/flyToBag.h"
#include "ui/PopupView.h"

namespace mirevale::guide {

/// The gift that welcomes a new player.
class FirstGetView : public PopupView {
public:
	FirstGetView()
	    : PopupView("guide/getGoodsView.xml") {
		onTap("sureBtn", [this] {
			the<FirstPlayController>().done();
			flyToBag(*find<GoodsRow>("goods"));
			onExit();
			the<dailyGift::DailyGiftController>().claimWelcome();
		});
	}

	/// Shows the gifts of a step.
	void setInfo(const GuideStep& step) {
		setText("tip", step.tip);
		std::vector<BaseGoods> goods;
		// A step can name more than one gift; their goods are appended in turn, and without gifts
		// the row gets an empty list.
		for (int gift : step.gifts) std::ranges::move(ActivityUtils::getGoodsInfo(gift), std::back_inserter(goods));
		find<GoodsRow>("goods")->show(goods);
	}
};

} // namespace mirevale::guide
