/*
 * Sells one pack at a lowered price. Whenever the sale is told, its goods, time, prices and button
 * are drawn anew; the button orders the pack with 30517, and the bought goods then fly to the bag
 * from their cells.
 */
#include "modules/activity/play/FlashSalePage.h"

#include "common/countDown.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/activity/play/playWords.h"
#include "modules/activity/play/won.h"
#include "modules/bag/flyToBag.h"

namespace mirevale::activity {

FlashSalePage::FlashSalePage()
    : ActivityPage("activity/play/flashSale.xml") {
	// Until the sale is told, the time reads 0 rather than the text of the layout.
	setText("time", formatText(activity_lang["act46_content2"], 0));
	onTap("buyBtn", [this] { buy(); });
	shows(sale, [this](const Sale& now) { show(now); });
}

void FlashSalePage::buy() {
	// The page may have been closed before the order is done, and then there are no cells on show
	// to fly from.
	sale.order({.message = MessageWriter(30517), .price = &Sale::price, .done = [this] {
		            if (isShown()) bag::flyToBag({find<bag::GoodsItem>("goods1"), find<bag::GoodsItem>("goods2")});
	            }});
}

void FlashSalePage::show(const Sale& now) {
	const auto things = ActivityUtils::getGoodsInfo(now.gift);
	constexpr size_t cells = 2;
	// A pack of one thing hides the second cell; a third thing would have no cell.
	for (size_t i = 0; i < cells; ++i) {
		auto cell = find<bag::GoodsItem>(fmt::format("goods{}", i + 1));
		cell->setVisible(i < things.size());
		if (i < things.size()) showThing(*cell, things[i]);
	}
	countDown(*find<Label>("time"), now.seconds, {.format = [](double left) {
		return formatText(activity_lang["act46_content2"], formatDownTime3(left));
	}});
	auto button = find<Button>("buyBtn");
	button->setTitle(std::string(playWords[now.bought ? "flashBought" : "flashBuy"]));
	// Once bought, the button both looks dull and takes no more taps.
	button->setBright(!now.bought);
	button->setTouchable(!now.bought);
	setText("price", std::to_string(now.price));
	setText("formerPrice", std::to_string(now.formerPrice));
}

} // namespace mirevale::activity
