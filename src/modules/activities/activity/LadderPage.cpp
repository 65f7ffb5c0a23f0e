#include "modules/activities/activity/LadderPage.h"

#include "pieces/ActivityUtils.h"

namespace mirevale::activity {

LadderPage::LadderPage(const Ladder& newLadder)
    : ActivityPage("activity/ladder.xml")
    , ladder(newLadder)
    , prizes(find<ScrollView>("prizes"), newLadder.focus) {
	constexpr int dailyGifts = 15;
	if (ladder.type == dailyGifts) help = "dailyChargeGift";
	setText("title", std::string(ladder.title.empty() ? activity_lang.list("act_name")[ladder.type] : ladder.title));
	find<Picture>("icon")->setPath(fmt::format("activity/newres/act_item/act_item{}.png", ladder.type));
	find<Picture>("scenery")->setPath(fmt::format("icon/copy/map_{}.png", 100 + ladder.type % 10));
}

void LadderPage::show(const LadderVo& now) {
	setText("amount", now.amount);
	if (now.seconds)
		showTime(*now.seconds, std::string(ladder.ended));
	else
		setText("time", "");
	if (now.tiers.empty() && ladder.empty == Ladder::Closes) return end();
	if (now.tiers.empty() && ladder.empty == Ladder::Stays) return;
	std::vector<Prize> all;
	for (const auto& tier : now.tiers)
		all.push_back({.title = tier.title,
		               .goods = ActivityUtils::getGoodsInfo(tier.gift),
		               .state = tier.state,
		               .take = [this, key = tier.key] { claim(key); },
		               .note = tier.note});
	if (prizes.show(all) && now.scroll) find<ScrollView>("prizes")->scrollToPercent(*now.scroll, ladder.focus.seconds);
}

void LadderPage::claim(int key) {
	MessageWriter message(ladder.claim);
	if (ladder.key == 'c') message.write<"c">(key);
	if (ladder.key == 'h') message.write<"h">(key);
	if (ladder.key == 'i') message.write<"i">(key);
	Order order{.message = message};
	if (ladder.results.empty()) order.refused = refuseClaim;
	claims().order(std::move(order));
}

} // namespace mirevale::activity
