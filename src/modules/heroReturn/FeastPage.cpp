/*
 * Shows an event in four tabs, shared by two events that differ in message numbers, texts and
 * whether the days of absence are told. Choosing a tab asks for its list, and the show method of
 * that tab reads the answer from the current message, so fields must be read in the order in which
 * they come. Claims and purchases are sent from the rows and buttons. The tasks tab draws on two
 * sources: the event's chests and the progress in the activeness model.
 */
#include "modules/heroReturn/FeastPage.h"

#include "common/CustomTabbar.h"
#include "common/countDown.h"
#include "common/tell.h"
#include "modules/activenessAward/ActivenessAwardController.h"
#include "modules/activenessAward/ActivenessEvents.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/bag/ChestBar.h"
#include "modules/bag/GoodsRow.h"

namespace mirevale::heroReturn {

namespace {

// Each unit takes what the larger one leaves over: 93,784 seconds give 1 day, 2 hours and 3
// minutes, and the last 4 seconds are dropped. A negative time counts as 0.
std::string daysHoursMinutes(double seconds) {
	constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
	const int left = static_cast<int>(std::max(0.0, seconds));
	return formatText(heroReturn_lang["content2"], left / day, left % day / hour, left % hour / minute);
}

} // namespace

FeastPage::FeastPage(int newFirst, bool newTellsAbsence)
    : ActivityPage("heroReturn/heroReturnView.xml")
    , first(newFirst)
    , tellsAbsence(newTellsAbsence)
    , gifts(find<ScrollView>("gifts"))
    , tasks(find<ScrollView>("tasks"),
            [list = find("tasks").get()] {
	            return make<activenessAward::ActivenessAwardItem>(list->shared_from_this(), true);
            },
            {.gap = {0, 8}})
    , offers(find<ScrollView>("offers")) {
	find<CustomTabbar>("tabs")->setCallback([this](int chosen) { switchTab(chosen); });
	find("txt_days_num")->setVisible(tellsAbsence);
	onTap("btn_get_single", [this] { send<"c">(first + 22, 1); });
	onTap("btn_get_total", [this] { send<"c">(first + 22, 2); });
	// On another tab nothing needs redrawing, since going to the tasks asks for them again.
	listen(GlobalEventType::DAILY_TASK_DATA, [this](const activenessAward::ActivenessVo&) {
		if (isShown() && tab == Tasks) showChests();
	});
	// Message numbers are offsets from the event's first: lists at 1, 11, 21 and 31, claims at 2,
	// 12 and 22, purchases at 32. With 54,000 as the first, the gifts are 54,001.
	answers(first + 1, [this] { showGifts(); });
	answers(first + 11, [this] { showTasks(); });
	answers(first + 21, [this] { showCharges(); });
	answers(first + 31, [this] { showOffers(); });
	const auto praise = [] { tell(heroReturn_lang.result(1)); };
	for (int claim : {2, 12, 22}) does(first + claim, "result", praise, heroReturn_lang);
	// The list is asked for again whatever the result was, so that the counts left are the
	// server's and not worked out here.
	answers(first + 32, [this] {
		tell(heroReturn_lang.result(message().read<"c">()));
		ask();
	});
	setText("time", "");
	switchTab(tab);
}

void FeastPage::ask() {
	// Tabs count from 1, so the first entry is a filler. For Tasks, which is 2, the offset is 11.
	constexpr int lists[] = {0, 1, 11, 21, 31};
	the<GameNet>().SendToGame(MessageWriter(first + lists[tab]), true);
}

void FeastPage::switchTab(int newTab) {
	tab = newTab;
	constexpr const char* panes[] = {"", "pane_gifts", "pane_tasks", "pane_charges", "pane_offers"};
	for (int each = Gifts; each <= Offers; ++each) find(panes[each])->setVisible(each == tab);
	// The constructor comes through here too; a page that isn't shown asks for nothing.
	if (isShown()) ask();
}

void FeastPage::showGifts() {
	// Only the event that tells of absence puts these days at the front. Reading them for the
	// other one would shift all that follows.
	const int away = tellsAbsence ? message().read<"h">() : 0;
	auto [left, day] = message().read<"ih">();
	setText("txt_days_num", formatText("离开了%d天，欢迎回来！", away));
	countDown(*find<Label>("time"), left, {.format = daysHoursMinutes, .before = "活动剩余："});
	std::vector<bag::Prize> rows;
	for (const auto& gift : message().list<ReturnGiftVo>())
		rows.push_back({.title = formatText(heroReturn_lang["content3"], gift.days),
		                .goods = activity::ActivityUtils::getGoodsInfo(gift.id),
		                .state = bag::prizeState(gift.status, ReturnGiftVo::Ready, ReturnGiftVo::Claimed),
		                .take = [this, number = gift.days] { send<"c">(first + 2, number); }});
	gifts.show(rows);
}

void FeastPage::showTasks() {
	// Kept in a member because showChests also runs on DAILY_TASK_DATA, when this message is no
	// longer the current one.
	chests = message().list<TaskChestVo>();
	showChests();
	// What was done for them comes with the day's tasks.
	the<activenessAward::ActivenessAwardController>().getActiveData();
}

void FeastPage::showChests() {
	using State = bag::ChestBar::State;
	const auto& today = the<activenessAward::ActivenessAwardController>().model;
	std::vector<bag::ChestBar::Chest> all;
	// The value is both the threshold on the bar and what names the chest in a claim. A status
	// that is neither Ready nor Claimed is drawn as closed.
	for (const auto& chest : chests)
		all.push_back({.threshold = chest.value,
		               .state = chest.status == Ready     ? State::Ready
		                        : chest.status == Claimed ? State::Taken
		                                                  : State::Closed,
		               .goods = chest.awardID,
		               .take = [this, value = chest.value] { send<"h">(first + 12, value); }});
	find<bag::ChestBar>("chests")->show(today.ownAwardValue, std::move(all));
	// The total is the last chest's value: 45 with chests at 30, 60 and 100 reads 45/100.
	setText("activeness", fmt::format("{}/{}", today.ownAwardValue, chests.empty() ? 0 : chests.back().value));
	tasks.show(today.task_list.size(),
	           [&](activenessAward::ActivenessAwardItem& row, size_t i) { row.updateView(today.task_list[i]); });
}

void FeastPage::showCharges() {
	auto single = message().read<ChargeGiftVo>(), total = message().read<ChargeGiftVo>();
	showCharge("single", single, 1);
	showCharge("total", total, 2);
	// The single gift shows a button to charge while closed, one to claim when ready, and none
	// once claimed. The claim button for the total stays in sight while closed, but dimmed and
	// without touch.
	find("btn_charge")->setVisible(single.status == Closed);
	find("btn_get_single")->setVisible(single.status == Ready);
	auto claim = find<Button>("btn_get_total");
	claim->setVisible(total.status != Claimed);
	claim->setBright(total.status == Ready);
	claim->setTouchable(total.status == Ready);
}

void FeastPage::showCharge(const char* panel, const ChargeGiftVo& gift, int kind) {
	auto pane = find(panel);
	pane->find<Label>("txt_money")
	    ->setText((kind == 1 ? "单笔充值" : "累计充值") + formatText(heroReturn_lang["content4"], gift.money));
	pane->find("txt_got")->setVisible(gift.status == Claimed);
	pane->find<bag::GoodsRow>("goods")->setGift(gift.giftId);
}

void FeastPage::showOffers() {
	seen.told(true);
	std::vector<bag::Offer> rows;
	for (const auto& each : message().list<FeastOfferVo>()) {
		// A price is in one of the two currencies.
		if ((each.needGolds > 0) == (each.needCoins > 0)) {
			log("The offer {} has no price, or two.", each.itemId);
			continue;
		}
		// Just one of the two is above zero here, so the larger is the price. The percentage is
		// cut to a whole number: 30 instead of 45 gives 66. Without an original price it is 100,
		// which also avoids dividing by zero.
		const int price = std::max(each.needGolds, each.needCoins);
		const int percent = each.originalPrice > 0 ? static_cast<int>(100.0 * price / each.originalPrice) : 100;
		rows.push_back(
		    {.goods = {each.goodsId, each.goodsNum},
		     .price = {price, each.needGolds > 0 ? Money::Kind::Diamonds : Money::Kind::Coins},
		     .left = std::max(0, each.max_times - each.use_times),
		     .buy = [this, id = each.itemId] { seen.spend([&](bool) { return send<"i">(first + 32, id); }); },
		     .limit = formatText(heroReturn_lang["content5"], std::max(0, each.max_times - each.use_times)),
		     .percent = percent});
	}
	offers.show(std::move(rows));
}

HeroReturnPage::HeroReturnPage()
    : FeastPage(54'000, true) {}

JieriPage::JieriPage()
    : FeastPage(55'000, false) {
	// Both events use the same layout, so its title, text and icon are replaced here.
	setText("txt_title", "节日活动");
	setText("txt_desc", "亲爱的训练师，合服之后你和新朋友相处的好么，我们为您准备了丰厚的奖励，以后的路我们一起走！");
	find<Picture>("img_icon")->setPath("activity/newres/act_item/act_item37.png");
}

} // namespace mirevale::heroReturn
