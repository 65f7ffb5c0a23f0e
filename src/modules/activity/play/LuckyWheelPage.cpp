#include "modules/activity/play/LuckyWheelPage.h"

#include "common/Alert.h"
#include "language/Texts.h"
#include "modules/activity/ActivityWords.h"
#include "modules/activity/play/playWords.h"
#include "modules/activity/play/won.h"

namespace mirevale::activity {

void LuckyWheelPage::Wheel::read(engine::MessageReader& message) {
	std::tie(free, price, tenfold, seconds) = message.read<"hiii">();
	for (auto [index, type, num] : message.list<"cii">()) prizes.push_back({index, {type, num}});
	score = message.read<"i">();
	for (auto [id, type, num, limit, times, cost] : message.list<"iiiiii">())
		if (limit > times) shop.push_back({id, {type, num}, limit - times, cost});
}

LuckyWheelPage::LuckyWheelPage()
    : PlayPage("activity/play/luckyWheel.xml", 30070)
    , draw(find<bag::PrizeWheel>("wheel"))
    , rows(find<ScrollView>("shop"), "activity/play/scoreRow.xml", {.gap = {0, 4}}) {
	help = "limitRotate";
	// A new list of activities doesn't disturb a spin.
	followsList = false;
	draw.wheel->onPress([this] { spin(false); });
	onTap("tenBtn", [this] { spin(true); });
	shows<Wheel>([this](const Wheel& told) {
		model = told;
		update();
	});
	answers(30071, [this] {
		paid();
		const auto sectors = message().list<"c">();
		draw.drawn(sectors);
	});
	answers(30072, [this] { succeeded(std::get<0>(message().read<"cii">()), ActivityWords); });
}

void LuckyWheelPage::onExit() {
	PlayPage::onExit();
	draw.stop();
}

void LuckyWheelPage::update() {
	constexpr size_t places = 8;
	showTime(model.seconds);
	setText("score", std::to_string(model.score));
	const bool free = model.free > 0;
	setText("spinsTitle", std::string(playWords[free ? "freeSpins" : "tenSpins"]));
	setText("spins", std::to_string(free ? model.free : model.tenfold));
	find("sign")->setVisible(!free);
	if (model.prizes.size() >= places) draw.show(model.prizes);
	showShop();
}

void LuckyWheelPage::showShop() {
	rows.show(model.shop.size(), [this, list = find("shop")](Node& row, size_t i) {
		const Exchange& offer = model.shop[i];
		showThing(*row.find<bag::GoodsItem>("goods"), offer.goods);
		row.find<Label>("price")->setText(formatText(playWords["score"], offer.price));
		row.find<Label>("limit")->setText(formatText(playWords["limit"], offer.left));
		UITools::initListTap(row.find("buyBtn"), list, [this, id = offer.id, cell = row.find<bag::GoodsItem>("goods")] {
			deliverFrom({cell});
			send<"i">(30072, id);
		});
	});
}

void LuckyWheelPage::spin(bool often) {
	if (draw.wheel->turning() || isOrdering() || !seen.areKnown()) return;
	if (model.free > 0) return start(often ? std::min(model.free, 10) : 1);
	const int times = often ? 10 : 1;
	Alert::getInstance().showAlert(
	    {.content = formatText(activity_lang["act_bigRoll_text1"], often ? model.tenfold : model.price, times),
	     .confirm =
	         [this, times] {
		         if (isShown()) start(times);
	         },
	     .tickKey = fmt::format("big_roll_{}", times)});
}

void LuckyWheelPage::start(int times) {
	if (!draw.wheel->turning()) order<"c">(30071, times);
}

} // namespace mirevale::activity
