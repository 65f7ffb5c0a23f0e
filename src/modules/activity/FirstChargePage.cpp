/*
 * Shows the gift for the first top-up, with a button whose title and brightness follow its state.
 * The answer 30050 sets the state, which claim uses to choose between sending 30051 and telling a
 * hint.
 */
#include "modules/activity/FirstChargePage.h"

#include "common/RichLabel.h"
#include "common/tell.h"
#include "engine/ui/Button.h"
#include "modules/activity/ActivityController.h"
#include "modules/bag/GoodsRow.h"
#include "modules/bag/PrizeList.h"
#include "modules/bag/flyToBag.h"

namespace mirevale::activity {

using bag::Prize;

FirstChargePage::FirstChargePage()
    : ActivityPage("activity/firstCharge.xml", {30050}) {
	find("shine")->run(forever(rotateBy(12, 360)));
	find<RichLabel>("text")->setLabelString(activity_lang.list("act_show_content1")[1]);
	onTap("takeBtn", [this] { claim(); });
	answers(30050, [this] {
		auto [seconds, gift, sign] = message().read<"iic">();
		state = bag::prizeState(sign, 2, 1);
		// The state's number picks the title, so the order must match Prize::State.
		constexpr const char* titles[] = {"未达成", "可领取", "已领取"};
		auto button = find<Button>("takeBtn");
		button->setTitle(titles[*state]);
		// The button is only dimmed, not blocked, so that a tap can still explain why there is
		// nothing to take.
		button->setBright(*state == Prize::Ready);
		find<bag::GoodsRow>("goods")->setGift(gift);
		showTime(seconds, "0", formatText(activity_lang["act_show_text1"], ""));
	});
	does(30051, "result", [this] {
		bag::flyToBag(*find<bag::GoodsRow>("goods"));
		// Nothing more is to be had here, so the hub goes on to what waits elsewhere.
		ActivityController::getInstance().onEnter();
	});
}

void FirstChargePage::claim() {
	// Until the first answer the state is unknown, and a tap does nothing.
	if (!state) return;
	if (*state == Prize::Ready)
		send(30051);
	else
		tell(activity_lang.list("act_show_tips")[*state == Prize::Taken ? 2 : 1]);
}

} // namespace mirevale::activity
