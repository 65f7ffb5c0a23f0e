#include "modules/activities/activity/NewFirstCharge.h"

#include "engine/ui/Button.h"
#include "pieces/flyToBag.h"
#include "ui/CustomTabbar.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::activity {

void NewFirstCharge::Gifts::read(engine::MessageReader& message) {
	const auto list = message.list<"cci">();
	for (size_t i = 0; i < std::min(list.size(), days.size()); ++i) {
		auto [day, state, gift] = list[i];
		days[i] = {day, prizeState(state, 1, 2), gift};
	}
}

int NewFirstCharge::Gifts::daysUntil(int day) const {
	auto reached = [this](int each) {
		return of(each).state == Prize::Ready ||
		       (of(each).state == Prize::Taken && of(each + 1).state == Prize::NotYet);
	};
	if (of(day).state != Prize::NotYet) return 0;
	if (day == 3 && reached(2)) return 1;
	return day > 1 && reached(1) ? day - 1 : 0;
}

NewFirstCharge::NewFirstCharge()
    : ActivityPage("activity/newFirstCharge.xml") {
	find("shine")->run(forever(rotateBy(12, 360)));
	find<CustomTabbar>("tabs")->setCallback([this](int day) {
		nowday = day;
		show(gifts.orEmpty());
	});
	onTap("dayBtn", [this] { press(); });
	onTap("taken", [] { refuse("亲，今日首充礼包已领取"); });
	shows(gifts, [this](const Gifts& now) { show(now); });
}

void NewFirstCharge::onEnter() {
	find<CustomTabbar>("tabs")->changeIndex(1);
	ActivityPage::onEnter();
}

void NewFirstCharge::show(const Gifts& now) {
	for (size_t i = 0; i < now.days.size(); ++i)
		setMark(*find<CustomTabbar>("tabs")->tab_list()[i], now.days[i].state == Prize::Ready, {.scale = 0.8f});
	const Day& chosen = now.of(nowday);
	find<GoodsRow>("goods")->setGift(chosen.gift);
	auto button = find<Button>("dayBtn");
	const int wait = now.daysUntil(nowday);
	button->setVisible(chosen.state != Prize::Taken);
	button->setBright(wait == 0);
	button->setTitle(chosen.state == Prize::Ready ? "领 取"
	                 : wait == 1                  ? "明日可领"
	                 : wait == 2                  ? "后天可领"
	                                              : "去充值");
	find("taken")->setVisible(chosen.state == Prize::Taken);
}

void NewFirstCharge::press() {
	if (!gifts) return;
	const Day& chosen = gifts->of(nowday);
	if (chosen.state == Prize::Ready)
		gifts.order({.message = MessageWriter(30406).write<"c">(chosen.day), .done = [this, day = nowday] {
			             // The player may look at another one by now.
			             if (isShown() && nowday == day) flyToBag(*find<GoodsRow>("goods"));
		             }});
	else if (gifts->daysUntil(nowday) > 0)
		refuse("亲，今日不可领取该礼包呦");
	else
		the<Features>().open("recharge");
}

} // namespace mirevale::activity
