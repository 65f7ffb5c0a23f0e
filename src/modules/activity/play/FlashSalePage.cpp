#include "modules/activity/play/FlashSalePage.h"

#include "common/countDown.h"
#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/activity/play/playWords.h"
#include "modules/activity/play/won.h"

namespace mirevale::activity {

void FlashSalePage::Sale::read(engine::MessageReader& message) {
	int sign = 0;
	std::tie(seconds, sign, gift, price, formerPrice) = message.read<"iciii">();
	bought = sign == 1;
}

FlashSalePage::FlashSalePage()
    : PlayPage("activity/play/flashSale.xml", 30516) {
	setText("time", formatText(activity_lang["act46_content2"], 0));
	onTap("buyBtn", [this] {
		// The page can be touched before it is seen.
		if (!seen.areKnown()) return;
		deliverFrom({find<bag::GoodsItem>("goods1"), find<bag::GoodsItem>("goods2")});
		send(30517);
	});
	shows<Sale>([this](const Sale& sale) { update(sale); });
	does(30517);
}

void FlashSalePage::update(const Sale& sale) {
	const auto things = ActivityUtils::getGoodsInfo(sale.gift);
	constexpr size_t cells = 2;
	for (size_t i = 0; i < cells; ++i) {
		auto cell = find<bag::GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(i < things.size());
		if (i < things.size()) showThing(*cell, things[i]);
	}
	countDown(*find<Label>("time"), sale.seconds, {.format = [](double left) {
		return formatText(activity_lang["act46_content2"], formatDownTime3(left));
	}});
	auto button = find<Button>("buyBtn");
	button->setTitle(std::string(playWords[sale.bought ? "flashBought" : "flashBuy"]));
	button->setBright(!sale.bought);
	button->setTouchable(!sale.bought);
	setText("price", std::to_string(sale.price));
	setText("formerPrice", std::to_string(sale.formerPrice));
}

} // namespace mirevale::activity
