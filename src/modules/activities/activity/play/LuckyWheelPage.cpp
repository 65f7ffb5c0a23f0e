#include "modules/activities/activity/play/LuckyWheelPage.h"

#include "pieces/flyToBag.h"
#include "pieces/won.h"
#include "ui/SecondTap.h"

namespace mirevale::activity {

void LuckyWheelPage::Wheel::read(engine::MessageReader& message) {
	std::tie(free, price, tenfold, seconds) = message.read<"hiii">();
	for (auto [index, type, num] : message.list<"cii">()) prizes.push_back({index, {type, num}});
	score = message.read<"i">();
	for (auto [id, type, num, limit, times, cost] : message.list<"iiiiii">())
		if (times >= 0 && limit > times) shop.push_back({id, {type, num}, limit - times, cost});
}

LuckyWheelPage::LuckyWheelPage()
    : ActivityPage("activity/play/luckyWheel.xml")
    , draw(find<PrizeWheel>("wheel"))
    , rows(find<ScrollView>("shop"), "activity/play/scoreRow.xml", {.gap = {0, 4}}) {
	help = "luckyWheel";
	draw.wheel->onPress([this] { spin(false); });
	onTap("tenBtn", [this] { spin(true); });
	shows(wheel, [this](const Wheel& now) { show(now); });
}

void LuckyWheelPage::onExit() {
	ActivityPage::onExit();
	draw.stop();
}

void LuckyWheelPage::show(const Wheel& now) {
	constexpr size_t places = 8;
	showTime(now.seconds);
	setText("score", std::to_string(now.score));
	const bool free = now.free > 0;
	setText("spinsTitle", std::string(activity_lang[free ? "freeSpins" : "tenSpins"]));
	setText("spins", free ? std::to_string(now.free) : "");
	find("price")->setVisible(!free);
	Price(now.tenfold).show(*find<Money>("price"));
	if (now.prizes.size() >= places) draw.show(now.prizes);
	showShop(now);
}

void LuckyWheelPage::showShop(const Wheel& now) {
	const size_t before = rows.count();
	rows.show(now.shop.size(), [&, list = find("shop")](Node& row, size_t i) {
		const Exchange& offer = now.shop[i];
		// What is sold out makes room for the next.
		if (before > now.shop.size()) SecondTap::hasChanged(*row.find("buyBtn"));
		auto cell = row.find<GoodsItem>("goods");
		showThing(*cell, offer.goods);
		row.find<Label>("price")->setText(formatText(activity_lang["score"], offer.price));
		row.find<Label>("limit")->setText(formatText(activity_lang["limit"], offer.left));
		UITools::initListTap(row.find("buyBtn"), list, [this, id = offer.id, cell] {
			exchanges.order({.message = MessageWriter(30072).write<"i">(id), .done = [this, cell] {
				                 if (isShown()) flyToBag({cell});
			                 }});
		});
	});
}

void LuckyWheelPage::spin(bool often) {
	if (draw.wheel->turning() || Orders::isOrdering(30071) || !wheel) return;
	const bool free = wheel->free > 0;
	const int times = !often ? 1 : free ? std::min(wheel->free, 10) : 10;
	Known<Wheel>::Order order{
	    .message = MessageWriter(30071).write<"c">(times),
	    .price = [often, times](const Wheel& now) { return now.free >= times ? 0
		                                                   : often           ? now.tenfold
		                                                                     : now.price; },
	    .answered = [this](MessageReader& answer) { draw.drawn<"c">(answer, wheel, isShown()); }};
	if (!free)
		order.question = [often, times](const Wheel& now) {
			return AlertRequest{
			    .content = formatText(activity_lang["act_bigRoll_text1"], often ? now.tenfold : now.price, times),
			    .tickKey = fmt::format("big_roll_{}", times)};
		};
	wheel.order(std::move(order));
}

} // namespace mirevale::activity
