/*
 * Shows the gift of the next day, as a step of a guide or on its own. If it can be claimed
 * already, one button does so; otherwise the other one sends a picture of it flying across the
 * screen. Both report to FirstPlayController first, which ignores that when no step is shown.
 */
#include "modules/home/guide/FirstGetNextGift.h"

#include "core/Edition.h"
#include "engine/scene/Picture.h"
#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/home/guide/FirstPlayController.h"
#include "pieces/ActivityUtils.h"
#include "pieces/GoodsRow.h"

namespace mirevale::guide {

using dailyGift::DailyGiftController;

FirstGetNextGift::FirstGetNextGift()
    : PopupView("guide/nextGiftView.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
	onTap("getBtn", [this] {
		// The guide goes on from here too.
		the<FirstPlayController>().done();
		onExit();
		the<DailyGiftController>().claimNext();
	});
	onTap("knowBtn", [this] {
		the<FirstPlayController>().done();
		onExit();
		the<DailyGiftController>().promise();
		flyHome();
	});
}

void FirstGetNextGift::setInfo(const GuideStep* step) {
	constexpr int nextDay = 300'002, surprise = 330'275;
	bool claimable = the<DailyGiftController>().next.orEmpty().canGet;
	setText("title", claimable ? "今日有礼" : "明日有礼");
	setText("tip", step ? step->tip : "");
	// With a step the present moves aside, next to the tip; without one there is no tip and it
	// stands in the middle.
	find("present")->setPosition(step ? 108 : root->size().width / 2, 542);
	find<GoodsRow>("goods1")->setGift(nextDay);
	// Who wants to be taken home outshines the rest.
	constexpr int hamster = 600'010, finest = 5;
	auto goods = ActivityUtils::getGoodsInfo(surprise);
	for (auto& each : goods)
		if (each.goods_type == hamster) each.color = finest;
	find<GoodsRow>("goods2")->show(goods);
	find("getBtn")->setVisible(claimable);
	find("knowBtn")->setVisible(!claimable);
}

void FirstGetNextGift::flyHome() {
	auto gift =
	    make<Picture>(the<Edition>().MIREVALE_EXAMINE ? "activity/res/act_next_1.png" : "activity/res/act_next.png");
	gift->setPosition(320, 600);
	// The picture belongs to the top group and not to this popup, which is left before the flight
	// starts. It removes itself after 0.6 seconds.
	the<Display>().TOP_GROUP->add(gift);
	gift->run(sequence(eased(Ease::SineIn, moveTo(0.6, {30, 830})), removeSelf()));
}

} // namespace mirevale::guide
