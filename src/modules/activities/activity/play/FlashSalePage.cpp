#include "modules/activities/activity/play/FlashSalePage.h"

#include "pieces/flyToBag.h"
#include "ui/countDown.h"

namespace mirevale::activity {

FlashSalePage::FlashSalePage()
    : ActivityPage("activity/play/flashSale.xml") {
	setText("time", formatText(activity_lang["act46_content2"], 0));
	onTap("buyBtn", [this] { buy(); });
	shows(sale, [this](const Sale& now) { show(now); });
}

void FlashSalePage::buy() {
	sale.order({.message = MessageWriter(30517), .price = &Sale::price, .done = [this] {
		            if (isShown()) flyToBag(*find<GoodsRow>("goods"));
	            }});
}

void FlashSalePage::show(const Sale& now) {
	find<GoodsRow>("goods")->setGift(now.gift);
	countDown(*find<Label>("time"), now.seconds, {.format = [](double left) {
		return formatText(activity_lang["act46_content2"], formatDownTime3(left));
	}});
	auto button = find<Button>("buyBtn");
	button->setTitle(std::string(activity_lang[now.bought ? "flashBought" : "flashBuy"]));
	button->setBright(!now.bought);
	button->setTouchable(!now.bought);
	setText("price", std::to_string(now.price));
	setText("formerPrice", std::to_string(now.formerPrice));
}

} // namespace mirevale::activity
