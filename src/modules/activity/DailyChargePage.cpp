/*
 * Shows the gift for a day's top-up and takes it with message 30131. Each state of the gift that
 * comes in redraws the button, the goods and the time, or closes the page when no time is left.
 */
#include "modules/activity/DailyChargePage.h"

#include "common/tell.h"
#include "engine/ui/Button.h"
#include "modules/bag/GoodsRow.h"
#include "modules/bag/PrizeList.h"
#include "modules/bag/flyToBag.h"

namespace mirevale::activity {

using bag::Prize;

DailyChargePage::DailyChargePage()
    : ActivityPage("activity/dailyCharge.xml") {
	find("shine")->run(forever(rotateBy(12, 360)));
	onTap("takeBtn", [this] {
		gift.order({.message = MessageWriter(30131), .done = [this] {
			            // The player may have left the page before the order is done.
			            if (isShown()) bag::flyToBag(*find<bag::GoodsRow>("goods"));
		            }});
	});
	shows(gift, [this](const Gift& now) { show(now); });
}

void DailyChargePage::show(const Gift& now) {
	if (now.seconds == 0) {
		end();
		return refuse(activity_lang["act12_text1"]);
	}
	// The codes are passed as 2, 1 here, while ContinuousPage passes 1, 2.
	const auto state = bag::prizeState(now.sign, 2, 1);
	auto button = find<Button>("takeBtn");
	button->setVisible(state != Prize::Taken);
	button->setBright(state == Prize::Ready);
	button->setTouchable(state == Prize::Ready);
	button->setTitle(
	    std::string(state == Prize::Ready ? activity_lang["act12_text2"] : activity_lang.list("act1_text1")[1]));
	find("taken")->setVisible(state == Prize::Taken);
	find<bag::GoodsRow>("goods")->setGift(now.gift);
	showTime(now.seconds);
}

} // namespace mirevale::activity
