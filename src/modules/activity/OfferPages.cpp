/*
 * Holds four pages that each show one gift at a time, most of them with a button to claim it.
 * Three ask with a message of their own and redraw when its answer comes; the month card instead
 * reads ActivityController's model on entering. After a claim that succeeds, the goods fly from
 * the row to the bag. What a tap may send depends on the state that the latest answer left behind.
 */
#include "modules/activity/OfferPages.h"

#include "common/Features.h"
#include "common/RichLabel.h"
#include "common/tell.h"
#include "engine/ui/Button.h"
#include "modules/activity/ActivityController.h"
#include "modules/activity/ActivityWords.h"
#include "modules/bag/flyToBag.h"
#include "utils/utils.h"

namespace mirevale::activity {

using bag::Prize;

namespace {

void recharge() { the<Features>().open("recharge"); }

/// The light behind a gift turns.
void turn(Node& shine) { shine.run(forever(rotateBy(12, 360))); }

} // namespace

FirstChargePage::FirstChargePage()
    : ActivityPage("activity/firstCharge.xml", {30050}) {
	turn(*find("shine"));
	find<RichLabel>("text")->setLabelString(activity_lang.list("act_show_content1")[1]);
	onTap("chargeBtn", recharge);
	onTap("takeBtn", [this] { claim(); });
	answers(30050, [this] {
		auto [seconds, gift, sign] = message().read<"iic">();
		state = bag::prizeState(sign, 2, 1);
		// Indexed by the state itself, so the titles must keep the order of Prize::State.
		constexpr const char* titles[] = {"未达成", "可领取", "已领取"};
		auto button = find<Button>("takeBtn");
		button->setTitle(titles[*state]);
		// Only the brightness changes; the button isn't made untouchable, because claim() answers
		// a tap with the reason why nothing can be had.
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
	// Before the first answer the state is unknown, and a tap does nothing.
	if (!state) return;
	if (*state == Prize::Ready)
		send(30051);
	else
		tell(activity_lang.list("act_show_tips")[*state == Prize::Taken ? 2 : 1]);
}

MonthCardPage::MonthCardPage()
    : ActivityPage("activity/monthCard.xml") {
	turn(*find("shine"));
	find<RichLabel>("text")->setLabelString(activity_lang.list("act_show_content1")[2]);
	onTap("chargeBtn", recharge);
}

// The time left is worked out anew on entering, as the page may have been built long before.
void MonthCardPage::onEnter() {
	ActivityPage::onEnter();
	constexpr int card = 6, gift = 330'038;
	find<bag::GoodsRow>("goods")->setGift(gift);
	const auto& model = ActivityController::getInstance().model;
	// A card that doesn't run counts as 0 and isn't looked up in act_list; the note then tells of
	// no time.
	const int left = model.runs(card) ? model.act_list.at(card).act_time : 0;
	setText("note", left > 0 ? formatText(activity_lang["act_show_text3"], formatDownTime2(left))
	                         : std::string(activity_lang["act_show_text2"]));
}

DailyChargePage::DailyChargePage()
    : ActivityPage("activity/dailyCharge.xml", {30130}) {
	turn(*find("shine"));
	onTap("chargeBtn", recharge);
	onTap("takeBtn", [this] { send(30131); });
	answers(30130, [this] {
		auto [seconds, sign, gift] = message().read<"ici">();
		// No time left means that the activity is over: the page ends and the rest of the answer
		// isn't shown.
		if (seconds == 0) {
			end();
			return tell(activity_lang["act12_text1"]);
		}
		const auto state = bag::prizeState(sign, 2, 1);
		auto button = find<Button>("takeBtn");
		button->setVisible(state != Prize::Taken);
		button->setBright(state == Prize::Ready);
		// The tap sends 30131 without a check of its own, so touches must be let through only
		// while the gift is Ready.
		button->setTouchable(state == Prize::Ready);
		button->setTitle(
		    std::string(state == Prize::Ready ? activity_lang["act12_text2"] : activity_lang.list("act1_text1")[1]));
		find("taken")->setVisible(state == Prize::Taken);
		find<bag::GoodsRow>("goods")->setGift(gift);
		showTime(seconds);
	});
	does(30131, "result", [this] { bag::flyToBag(*find<bag::GoodsRow>("goods")); });
}

ActivitySummer::ActivitySummer()
    : ActivityPage("activity/activitySummer.xml", {30420}) {
	turn(*find("shine"));
	setText("text", std::string(ActivityWords.list("words")[34]));
	onTap("takeBtn", [this] {
		// 0 stands for nothing to claim, both before the first usable answer and after the gift
		// was taken.
		if (act_id != 0) send<"h">(30421, act_id);
	});
	answers(30420, [this] { show(); });
	does(
	    30421, "words", [this] { bag::flyToBag(*find<bag::GoodsRow>("goods")); }, ActivityWords);
}

void ActivitySummer::show() {
	// With no gift or several, the page and act_id stay as they were.
	auto gifts = message().list<"hic">();
	// Only one gift at a time can be meant.
	if (gifts.size() != 1) return;
	auto [id, gift, status] = gifts.front();
	constexpr int taken = 1;
	// Forgetting the id of a taken gift blocks further claims: id 7 with status 1 gives 0, with
	// status 0 it stays 7.
	act_id = status == taken ? 0 : id;
	find("takeBtn")->setVisible(status != taken);
	find("taken")->setVisible(status == taken);
	find<bag::GoodsRow>("goods")->setGift(gift);
}

} // namespace mirevale::activity
