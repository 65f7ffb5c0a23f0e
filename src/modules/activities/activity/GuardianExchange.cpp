#include "modules/activities/activity/GuardianExchange.h"

#include "pieces/GoodsUseView.h"

namespace mirevale::activity {

GuardianExchange::GuardianExchange()
    : ScreenView("activity/guardianExchange.xml", {.tab = 1})
    , offers(find<ScrollView>("offers")) {
	shows(exchanges, [this](const Exchanges& now) { show(now); });
}

void GuardianExchange::show(const Exchanges& now) {
	std::vector<Offer> all;
	for (const Exchange& each : now.list) {
		const GoodsOffer offer{
		    .goods = {each.type, each.num},
		    .price = Price::ofPoints(each.price, "activitySeven/res/icon1.png", "万用神兽碎片", now.shards),
		    .limit = std::max(0, each.limit - each.done),
		    .buy = [this, id = each.id](int count) { exchange(id, count); },
		    .title = "兑换"};
		all.push_back({.goods = offer.goods,
		               .price = offer.price,
		               .left = offer.limit,
		               .buy = [offer] { the<GoodsUseView>().updateView(offer); },
		               .limit = formatText(activity_lang.list("acvSeven")[4], each.done, each.limit)});
	}
	offers.show(std::move(all));
	setText("labNum", std::to_string(now.shards));
}

void GuardianExchange::exchange(int id, int count) {
	exchanges.order({.message = MessageWriter(36505).write<"hh">(id, count)});
}

} // namespace mirevale::activity
