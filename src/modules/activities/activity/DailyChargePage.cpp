#include "modules/activities/activity/DailyChargePage.h"

#include "engine/ui/Button.h"
#include "pieces/GoodsRow.h"
#include "pieces/PrizeList.h"
#include "pieces/flyToBag.h"
#include "ui/tell.h"

namespace mirevale::activity {

DailyChargePage::DailyChargePage()
    : ActivityPage("activity/dailyCharge.xml") {
	find("shine")->run(forever(rotateBy(12, 360)));
	onTap("takeBtn", [this] {
		gift.order({.message = MessageWriter(30131), .done = [this] {
			            if (isShown()) flyToBag(*find<GoodsRow>("goods"));
		            }});
	});
	shows(gift, [this](const Gift& now) { show(now); });
}

void DailyChargePage::show(const Gift& now) {
	if (now.seconds == 0) {
		end();
		return refuse(activity_lang["act12_text1"]);
	}
	const auto state = prizeState(now.sign, 2, 1);
	auto button = find<Button>("takeBtn");
	button->setVisible(state != Prize::Taken);
	button->setBright(state == Prize::Ready);
	button->setTouchable(state == Prize::Ready);
	button->setTitle(
	    std::string(state == Prize::Ready ? activity_lang["act12_text2"] : activity_lang.list("act1_text1")[1]));
	find("taken")->setVisible(state == Prize::Taken);
	find<GoodsRow>("goods")->setGift(now.gift);
	showTime(now.seconds);
}

} // namespace mirevale::activity
