/*
 * Lists what shards buy and sends the orders for it. Entering asks with 36504, and its answer
 * rebuilds the whole grid and the count of shards. An order goes out as 36505; when it succeeds
 * the list is asked for again, so stock and shards come from the server and aren't reckoned here.
 */
#include "modules/activity/GuardianExchange.h"

#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/GoodsUseView.h"

namespace mirevale::activity {

GuardianExchange::GuardianExchange()
    : ScreenView("activity/guardianExchange.xml", {.tab = 1})
    , offers(find<ScrollView>("offers")) {
	the<GameNet>().RegisterMsgOperate(36504, this, [this] { show(); });
	the<GameNet>().RegisterMsgOperate(36505, this, [this] { exchanged(); });
}

GuardianExchange::~GuardianExchange() {
	// The handlers hold this screen's pointer and must not outlive it. GameNet is looked up with
	// find, as it may be gone already.
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
}

void GuardianExchange::onEnter() {
	ScreenView::onEnter();
	ask();
}

void GuardianExchange::ask() { the<GameNet>().SendToGame(MessageWriter(36504), true); }

void GuardianExchange::show() {
	auto& in = the<GameNet>().message();
	// The shards stand before the list in the message and must be read first.
	const int shards = in.read<"i">();
	std::vector<bag::Offer> all;
	for (auto [id, type, limit, done, num, price] : in.list<"hihhhh">()) {
		// What is left never falls below 0: a limit of 5 with 3 done leaves 2, with 6 done it
		// leaves 0.
		const bag::GoodsOffer offer{.goods = {type, num},
		                            .price =
		                                Price::ofPoints(price, "activitySeven/res/icon1.png", "万用神兽碎片", shards),
		                            .limit = std::max(0, limit - done),
		                            .buy =
		                                [key = id](int count) {
			                                MessageWriter order(36505);
			                                order.write<"hh">(key, count);
			                                the<GameNet>().SendToGame(order);
		                                },
		                            .title = "兑换"};
		// The tap keeps its own copy of the offer, because the loop's one ends with its round.
		all.push_back({.goods = {type, num},
		               .price = offer.price,
		               .left = offer.limit,
		               .buy = [offer] { bag::GoodsUseView::getInstance().updateView(offer); },
		               .limit = formatText(activity_lang.list("acvSeven")[4], done, limit)});
	}
	offers.show(std::move(all));
	setText("labNum", std::to_string(shards));
}

void GuardianExchange::exchanged() {
	constexpr int success = 1;
	const int code = the<GameNet>().message().read<"c">();
	if (code == success) return ask();
	// A code without a text is passed over in silence.
	if (auto text = activity_lang.list("acvSevenResult")[code]; !text.empty()) tell(text);
}

} // namespace mirevale::activity
