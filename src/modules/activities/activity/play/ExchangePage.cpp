#include "modules/activities/activity/play/ExchangePage.h"

#include "pieces/ActivityUtils.h"
#include "player/BagUtils.h"
#include "ui/tell.h"

namespace mirevale::activity {

ExchangePage::ExchangePage()
    : RowShopPage("activity/play/merchant.xml") {
	shows(shop, [this](const auto& now) {
		std::vector<RowOffer> offers;
		for (const Exchange& each : now.rows)
			offers.push_back({.condition = std::string(activity_lang["act21_content3"]),
			                  .limit = each.left == unlimited ? formatText(activity_lang["act21_content4"], "不限")
			                                                  : formatText(activity_lang["act21_content4"], each.left),
			                  .goods = ActivityUtils::getGoodsInfo(each.gift),
			                  .price = Price::ofItems(each.type, each.num),
			                  .buy = [this, each](const Cells& cells) { exchange(each, cells); },
			                  .word = "兑 换"});
		show(now.seconds, offers);
	});
}

void ExchangePage::exchange(const Exchange& offer, const Cells& cells) {
	if (offer.left <= 0 && offer.left != unlimited) return refuse(activity_lang["act21_txt2"]);
	if (BagUtils::getBagGoodsNumByTypeId(offer.type) < offer.num) return refuse(activity_lang["act21_txt4"]);
	shop.order({.message = MessageWriter(30221).write<"c">(offer.id), .done = [this, cells] {
		            tell(activity_lang["act21_txt3"]);
		            deliver(cells);
	            }});
}

} // namespace mirevale::activity
