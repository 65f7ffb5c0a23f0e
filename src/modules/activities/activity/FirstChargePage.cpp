#include "modules/activities/activity/FirstChargePage.h"

#include "engine/ui/Button.h"
#include "modules/activities/activity/ActivityController.h"
#include "pieces/GoodsRow.h"
#include "pieces/flyToBag.h"
#include "ui/RichLabel.h"
#include "ui/tell.h"

namespace mirevale::activity {

FirstChargePage::FirstChargePage()
    : ActivityPage("activity/firstCharge.xml") {
	find("shine")->run(forever(rotateBy(12, 360)));
	find<RichLabel>("text")->setLabelString(activity_lang.list("act_show_content1")[1]);
	onTap("takeBtn", [this] { claim(); });
	shows(gift, [this](const Gift& now) {
		constexpr const char* titles[] = {"未达成", "可领取", "已领取"};
		auto button = find<Button>("takeBtn");
		button->setTitle(titles[now.state]);
		button->setBright(now.state == Prize::Ready);
		find<GoodsRow>("goods")->setGift(now.gift);
		showTime(now.seconds, "0", formatText(activity_lang["act_show_text1"], ""));
		// A gift without an end may be told with 0 seconds.
		find("time")->setVisible(now.seconds != 0);
	});
}

void FirstChargePage::claim() {
	if (!gift) return;
	if (gift->state != Prize::Ready)
		return refuse(activity_lang.list("act_show_tips")[gift->state == Prize::Taken ? 2 : 1]);
	gift.order({.message = MessageWriter(30051), .done = [this] {
		            if (!isShown()) return;
		            flyToBag(*find<GoodsRow>("goods"));
		            // Nothing more is to be had here, so the hub goes on to what waits elsewhere.
		            the<ActivityController>().onEnter();
	            }});
}

} // namespace mirevale::activity
