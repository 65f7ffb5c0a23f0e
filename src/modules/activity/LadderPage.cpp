/*
 * Serves many activities with one page: the Ladder names the messages, reads the answer and says
 * what an empty one means. An answer to ladder.list goes through ladder.read into a LadderVo,
 * which show() turns into prizes. Their buttons come back through claim().
 */
#include "modules/activity/LadderPage.h"

#include "modules/activity/ActivityUtils.h"

namespace mirevale::activity {

// Only a reference to the Ladder is kept, so it must live longer than the page.
LadderPage::LadderPage(const Ladder& newLadder)
    : ActivityPage("activity/ladder.xml", {newLadder.list})
    , ladder(newLadder)
    , prizes(find<ScrollView>("prizes"), newLadder.focus) {
	constexpr int dailyGifts = 15;
	if (ladder.type == dailyGifts) help = "dailyChargeGift";
	setText("title", std::string(ladder.title.empty() ? activity_lang.list("act_name")[ladder.type] : ladder.title));
	find<Picture>("icon")->setPath(fmt::format("activity/newres/act_item/act_item{}.png", ladder.type));
	// The last digit of the type picks the scenery: type 15 takes map_105, and so does type 25.
	find<Picture>("scenery")->setPath(fmt::format("icon/copy/map_{}.png", 100 + ladder.type % 10));
	answers(ladder.list, [this] { show(ladder.read(message())); });
	does(ladder.claim, ladder.results);
}

void LadderPage::show(const LadderVo& state) {
	setText("amount", state.amount);
	if (state.seconds)
		showTime(*state.seconds, std::string(ladder.ended));
	else
		setText("time", "");
	// By now amount and time are up to date. Closes ends the page, Stays keeps the prizes shown
	// before, and any other setting shows an empty list.
	if (state.tiers.empty() && ladder.empty == Ladder::Closes) return end();
	if (state.tiers.empty() && ladder.empty == Ladder::Stays) return;
	std::vector<bag::Prize> all;
	for (const auto& tier : state.tiers)
		all.push_back({.title = tier.title,
		               .goods = ActivityUtils::getGoodsInfo(tier.gift),
		               .state = tier.state,
		               .take = [this, key = tier.key] { claim(key); },
		               .note = tier.note});
	prizes.show(all);
	if (state.scroll) find<ScrollView>("prizes")->scrollToPercent(*state.scroll, ladder.focus.seconds);
}

void LadderPage::claim(int key) {
	// The letter is the format in which the key is sent; with any other value the claim goes out
	// without a key.
	switch (ladder.key) {
	case 'c':
		send<"c">(ladder.claim, key);
		break;
	case 'h':
		send<"h">(ladder.claim, key);
		break;
	case 'i':
		send<"i">(ladder.claim, key);
		break;
	default:
		send(ladder.claim);
	}
}

} // namespace mirevale::activity
