/*
 * Keeps the state of three gifts from message 30405 and shows one of them at a time. An answer
 * refills days, marks the tabs and redraws the chosen day; a tab changes nowday and redraws too.
 * The button's title and what press() does both follow from the day's state and daysUntil(), so
 * they must be changed together.
 */
#include "modules/activity/NewFirstCharge.h"

#include "common/CustomTabbar.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "engine/ui/Button.h"
#include "modules/bag/flyToBag.h"

namespace mirevale::activity {

using bag::Prize;

NewFirstCharge::NewFirstCharge()
    : ActivityPage("activity/newFirstCharge.xml", {30405}) {
	find("shine")->run(forever(rotateBy(12, 360)));
	find<CustomTabbar>("tabs")->setCallback([this](int day) { showDay(day); });
	onTap("dayBtn", [this] { press(); });
	onTap("taken", [] { refuse("亲，今日首充礼包已领取"); });
	answers(30405, [this] {
		auto list = message().list<"cci">();
		// Emptied first: with a list shorter than three, the days at the end fall back to NotYet,
		// and entries beyond three are ignored.
		days = {};
		for (size_t i = 0; i < std::min(list.size(), days.size()); ++i) {
			auto [day, state, gift] = list[i];
			days[i] = {day, bag::prizeState(state, 1, 2), gift};
		}
		for (size_t i = 0; i < days.size(); ++i)
			setMark(*find<CustomTabbar>("tabs")->tab_list()[i], days[i].state == Prize::Ready, {.scale = 0.8f});
		showDay(nowday);
	});
	does(30406, "result", [this] { bag::flyToBag(*find<bag::GoodsRow>("goods")); });
}

void NewFirstCharge::onEnter() {
	find<CustomTabbar>("tabs")->changeIndex(1);
	ActivityPage::onEnter();
}

// With day 1 Ready and the others NotYet, day 2 gives 1 and day 3 gives 2. Once day 2 is Ready,
// day 3 gives 1. The day must be from 1 to 3.
int NewFirstCharge::daysUntil(int day) const {
	// Looks at the following day as well, so it may only be called with 0 or 1.
	auto reached = [&](size_t i) {
		return days[i].state == Prize::Ready || (days[i].state == Prize::Taken && days[i + 1].state == Prize::NotYet);
	};
	if (days[static_cast<size_t>(day - 1)].state != Prize::NotYet) return 0;
	if (day == 3 && reached(1)) return 1;
	return day > 1 && reached(0) ? day - 1 : 0;
}

void NewFirstCharge::showDay(int day) {
	nowday = day;
	const Day& chosen = days[static_cast<size_t>(day - 1)];
	find<bag::GoodsRow>("goods")->setGift(chosen.gift);
	auto button = find<Button>("dayBtn");
	const int wait = daysUntil(day);
	button->setVisible(chosen.state != Prize::Taken);
	// Stays bright when nothing was topped up yet, since the button then leads to the recharge.
	button->setBright(wait == 0);
	button->setTitle(chosen.state == Prize::Ready ? "领 取"
	                 : wait == 1                  ? "明日可领"
	                 : wait == 2                  ? "后天可领"
	                                              : "去充值");
	find("taken")->setVisible(chosen.state == Prize::Taken);
}

void NewFirstCharge::press() {
	const Day& chosen = days[static_cast<size_t>(nowday - 1)];
	if (chosen.state == Prize::Ready)
		send<"c">(30406, chosen.day);
	else if (daysUntil(nowday) > 0)
		tell("亲，今日不可领取该礼包呦");
	else
		the<Features>().open("recharge");
}

} // namespace mirevale::activity
