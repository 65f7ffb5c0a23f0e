#include "modules/firstPlay/FirstGetNextGift.h"

#include "core/Edition.h"
#include "engine/scene/Picture.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/bag/GoodsRow.h"
#include "modules/dailyGift/DailyGiftController.h"
#include "modules/firstPlay/FirstPlayController.h"

namespace mirevale::firstPlay {

using dailyGift::DailyGiftController;

FirstGetNextGift::FirstGetNextGift()
    : PopupView("firstPlay/nextGiftView.xml") {
	find("shine")->run(forever(rotateBy(3, 180)));
	onTap("getBtn", [this] {
		// The guide goes on from here too.
		FirstPlayController::getInstance().done();
		onExit();
		DailyGiftController::getInstance().claimNext();
	});
	onTap("knowBtn", [this] {
		FirstPlayController::getInstance().done();
		onExit();
		DailyGiftController::getInstance().promise();
		flyHome();
	});
}

void FirstGetNextGift::setInfo(const GuideStep* step) {
	constexpr int nextDay = 300'002, surprise = 330'275;
	bool claimable = DailyGiftController::getInstance().next.orEmpty().canGet;
	setText("tip", step ? step->tip : "");
	find("present")->setPosition(step ? 108 : root->size().width / 2, 542);
	find<bag::GoodsRow>("goods1")->setGift(nextDay);
	// Who wants to be taken home outshines the rest.
	constexpr int hamster = 600'010, finest = 5;
	auto goods = activity::ActivityUtils::getGoodsInfo(surprise);
	for (auto& each : goods)
		if (each.goods_type == hamster) each.color = finest;
	find<bag::GoodsRow>("goods2")->show(goods);
	find("getBtn")->setVisible(claimable);
	find("knowBtn")->setVisible(!claimable);
}

void FirstGetNextGift::flyHome() {
	auto gift =
	    make<Picture>(the<Edition>().MIREVALE_EXAMINE ? "activity/res/act_next_1.png" : "activity/res/act_next.png");
	gift->setPosition(320, 600);
	the<Display>().TOP_GROUP->add(gift);
	gift->run(sequence(eased(Ease::SineIn, moveTo(0.6, {30, 830})), removeSelf()));
}

} // namespace mirevale::firstPlay
