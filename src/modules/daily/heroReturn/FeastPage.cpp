#include "modules/daily/heroReturn/FeastPage.h"

#include "modules/daily/dailyTasks/ActivenessAwardController.h"
#include "pieces/ActivityUtils.h"
#include "pieces/ChestBar.h"
#include "pieces/GoodsRow.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::heroReturn {

namespace {

std::string daysHoursMinutes(double seconds) {
	constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
	const int left = static_cast<int>(std::max(0.0, seconds));
	return formatText(heroReturn_lang["content2"], left / day, left % day / hour, left % hour / minute);
}

} // namespace

FeastPage::FeastPage(int newFirst)
    : ActivityPage("heroReturn/heroReturnView.xml")
    , first(newFirst)
    , chests(first + 11, heroReturn_lang)
    , charges(first + 21, heroReturn_lang)
    , offers(first + 31, heroReturn_lang)
    , gifts(find<ScrollView>("gifts"))
    , tasks(find<ScrollView>("tasks"),
            [list = find("tasks").get()] {
	            return make<dailyTasks::ActivenessAwardItem>(list->shared_from_this(), true);
            },
            {.gap = {0, 8}})
    , grid(find<ScrollView>("offers")) {
	find<CustomTabbar>("tabs")->setCallback([this](int chosen) { switchTab(chosen); });
	onTap("btn_get_single", [this] { claim(charges, MessageWriter(first + 22).write<"c">(1)); });
	onTap("btn_get_total", [this] { claim(charges, MessageWriter(first + 22).write<"c">(2)); });
	shows(chests, [this](const auto&) { showChests(); });
	// What was done for them comes with the day's tasks.
	shows(the<dailyTasks::ActivenessAwardController>().today, [this](const auto&) { showChests(); });
	shows(charges, [this](const ChargeGiftsVo& now) { showCharges(now); });
	shows(
	    offers, [this](const auto& now) { showOffers(now); }, [this] { return tab == Offers; });
	setText("time", "");
	setText("txt_days_num", "");
	switchTab(tab);
}

void FeastPage::onEnter() {
	ActivityPage::onEnter();
	showTime();
}

void FeastPage::switchTab(int newTab) {
	tab = newTab;
	constexpr const char* panes[] = {"", "pane_gifts", "pane_tasks", "pane_charges", "pane_offers"};
	for (int each = Gifts; each <= Offers; ++each) find(panes[each])->setVisible(each == tab);
	if (isShown()) ask();
}

void FeastPage::markTab(Tab each, bool waits) {
	setMark(*find<CustomTabbar>("tabs")->tab_list()[each - 1], waits, {.scale = 0.8f});
}

void FeastPage::showTime() {
	if (left) countDown(*find<Label>("time"), *left, {.format = daysHoursMinutes, .before = "活动剩余："});
}

void FeastPage::claim(KnownBase& prizes, const MessageWriter& message) {
	prizes.order({.message = message, .done = [] { tell(heroReturn_lang.result(1)); }});
}

void FeastPage::showDays(KnownBase& days, const FeastDaysVo& now) {
	if (now.away > 0) setText("txt_days_num", formatText("离开了%d天，欢迎回来！", now.away));
	left = now.left;
	showTime();
	std::vector<Prize> rows;
	for (const auto& gift : now.list)
		rows.push_back(
		    {.title = formatText(heroReturn_lang["content3"], gift.days),
		     .goods = ActivityUtils::getGoodsInfo(gift.id),
		     .state = prizeState(gift.status, ReturnGiftVo::Ready, ReturnGiftVo::Claimed),
		     .take = [this, &days, day = gift.days] { claim(days, MessageWriter(first + 2).write<"c">(day)); }});
	gifts.show(rows);
	markTab(Gifts, anyReady(rows));
}

void FeastPage::showChests() {
	const auto today = the<dailyTasks::ActivenessAwardController>().today.orEmpty();
	const auto known = chests.orEmpty();
	find<ChestBar>("chests")->show(today.ownAwardValue, known, [this](const Chest& chest) {
		claim(chests, MessageWriter(first + 12).write<"h">(chest.threshold));
	});
	markTab(Tasks, std::ranges::count(known, Chest::Ready, &Chest::state) > 0);
	setText("activeness", fmt::format("{}/{}", today.ownAwardValue, known.empty() ? 0 : known.back().threshold));
	tasks.show(today.task_list.size(),
	           [&](dailyTasks::ActivenessAwardItem& row, size_t i) { row.updateView(today.task_list[i]); });
}

void FeastPage::showCharges(const ChargeGiftsVo& now) {
	showCharge("single", now.single, 1);
	showCharge("total", now.total, 2);
	markTab(Charges, now.single.status == Ready || now.total.status == Ready);
	find("btn_charge")->setVisible(now.single.status == Closed);
	find("btn_get_single")->setVisible(now.single.status == Ready);
	auto button = find<Button>("btn_get_total");
	button->setVisible(now.total.status != Claimed);
	button->setBright(now.total.status == Ready);
	button->setTouchable(now.total.status == Ready);
}

void FeastPage::showCharge(const char* panel, const ChargeGiftVo& gift, int kind) {
	auto pane = find(panel);
	pane->find<Label>("txt_money")
	    ->setText((kind == 1 ? "单笔充值" : "累计充值") + formatText(heroReturn_lang["content4"], gift.money));
	pane->find("txt_got")->setVisible(gift.status == Claimed);
	pane->find<GoodsRow>("goods")->setGift(gift.giftId);
}

void FeastPage::showOffers(const std::vector<FeastOfferVo>& now) {
	std::vector<Offer> rows;
	for (const auto& each : now) {
		// A price is in one of the two currencies.
		if ((each.needGolds > 0) == (each.needCoins > 0)) {
			log("The offer {} has no price, or two.", each.itemId);
			continue;
		}
		const double tenths = each.originalPrice > 0 ? 10.0 * each.price().amount() / each.originalPrice : 10;
		// The server says when one is sold out.
		rows.push_back({.goods = {each.goodsId, each.goodsNum},
		                .price = each.price(),
		                .buy = [this, id = each.itemId] { buy(id); },
		                .limit = formatText(heroReturn_lang["content5"], std::max(0, each.max_times - each.use_times)) +
		                         " " + formatText(heroReturn_lang["content7"], fmt::format("{:.1f}", tenths))});
	}
	grid.show(std::move(rows));
}

void FeastPage::buy(int id) {
	offers.order({.message = MessageWriter(first + 32).write<"i">(id),
	              .price =
	                  [id](const std::vector<FeastOfferVo>& now) {
		                  auto found = std::ranges::find(now, id, &FeastOfferVo::itemId);
		                  return found == now.end() ? Price() : found->price();
	                  },
	              .done = [] { tell(heroReturn_lang.result(1)); }});
}

HeroReturnPage::HeroReturnPage()
    : FeastPage(54'000) {
	showsDays(days);
}

JieriPage::JieriPage()
    : FeastPage(55'000) {
	setText("txt_title", "节日活动");
	setText("txt_desc", "亲爱的训练师，合服之后你和新朋友相处的好么，我们为您准备了丰厚的奖励，以后的路我们一起走！");
	find<Picture>("img_icon")->setPath("activity/newres/act_item/act_item37.png");
	showsDays(days);
}

} // namespace mirevale::heroReturn
