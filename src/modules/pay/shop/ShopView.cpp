/*
 * Runs the shop's five tabs on four sets of server data, each held in a Known. A tap on the tab
 * bar goes through updateTab to updateView, which shows the nodes of the open tab and hands its
 * data to the shared offer grid or to a panel. An answer takes the same way through showIn, but
 * only while its tab is open. Purchases and refreshes go out as orders on the Known they concern,
 * with lambdas that work out the price, the question or whether the offers still stand.
 */
#include "modules/pay/shop/ShopView.h"

#include "core/Edition.h"
#include "pieces/GoodsUseView.h"
#include "pieces/shop_lang.h"
#include "player/guardian_lang.h"
#include "player/ownCoins.h"
#include "ui/ColorUtils.h"
#include "ui/CustomTabbar.h"
#include "ui/HelpView.h"
#include "ui/RichLabel.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::shop {

namespace {

/// The coins and the diamonds that offers of the mystery shop take together.
std::pair<int64_t, int64_t> sumOf(const std::vector<MistoryVo>& offers) {
	// Adds up in 64 bits although each price is an int. Offers of 300 coins, 20 diamonds and 50
	// diamonds give {300, 70}.
	int64_t coins = 0, golds = 0;
	for (const auto& offer : offers) (offer.price_type == MistoryVo::forCoins ? coins : golds) += offer.price;
	return {coins, golds};
}
// Names only the kinds of money that are needed, diamonds first: {300, 70} becomes "70钻石、300金币",
// and coins alone come without the separator.
std::string priceOf(const std::vector<MistoryVo>& offers) {
	const auto [coins, golds] = sumOf(offers);
	std::string text;
	if (golds > 0) text = fmt::format("{}钻石", golds);
	if (coins > 0) text += fmt::format("{}{}金币", text.empty() ? "" : "、", coins);
	return text;
}

void tellDone() { tell(guardian_lang.result(1)); }

} // namespace

// ScreenView gets the layout before find looks up nodes for the grid and panels. In the class,
// mistory and bankList must stay declared ahead of coins and banks, which are built on them.
ShopView::ShopView()
    : ScreenView("shop/shop.xml", {.tab = 6})
    , props(26010, shop_lang, "error")
    , mistory(26000, shop_lang, "error")
    , souls(58051, guardian_lang)
    , bankList(28800, shop_lang, "goldBagResult")
    , offers(find<ScrollView>("offers"))
    , coins(*find("Node_coin"), mistory)
    , banks(*find("Node_gold_bag"), bankList) {
	auto tabs = find<CustomTabbar>("tabs");
	if (the<Edition>().MIREVALE_EXAMINE) tabs->setTitles({"道具商店", "神秘商店"});
	tabs->setCallback([this](int chosen) { updateTab(chosen); });
	onTap("helpBtn", [this] {
		// Indexed by the Tab values 1 to 5. The gaps at 3 and 4 are Coin and BeastSoul, where
		// updateView hides the button.
		constexpr const char* pages[] = {"", "propShop", "mysteryShop", "", "", "bank"};
		the<HelpView>().initInfo(pages[tab]);
	});
	onTap("refreshBtn", [this] { refreshMistory(); });
	onTap("buyAllBtn", [this] {
		// With no offers, or before they have come, a tap does nothing; showMistory merely dims
		// the button.
		if (const auto all = mistory.orEmpty().goods_list; !all.empty())
			buyMistory(all, "是否购买所有商品？\n共" + priceOf(all), "shop_buy_all");
	});
	onTap("soulRefreshBtn", [this] { souls.order({.message = MessageWriter(58053), .done = tellDone}); });
	// One answer serves two tabs, as MistoryShop also holds what coins cost. At most one of the
	// calls redraws, since only one tab is open.
	shows(mistory, [this](const auto&) {
		showIn(Mistory);
		showIn(Coin);
	});
	shows(bankList, [this](const auto&) { showIn(GoldBag); });
	shows(props, [this](const auto&) { showIn(Prop); });
	shows(souls, [this](const auto&) { showIn(BeastSoul); });
}

// Takes 1 to 5 and ignores anything else. It only stores the tab and draws nothing; onEnter does
// that, so call this before the screen is entered.
void ShopView::setInfo(int newTab) {
	if (newTab >= Prop && newTab <= GoldBag) tab = newTab;
}

void ShopView::onEnter() {
	auto tabs = find<CustomTabbar>("tabs");
	tabs->changeIndex(tab);
	tabs->changeState(tab);
	updateTab(tab);
	ScreenView::onEnter();
}

void ShopView::onExit() {
	// The countdown's callback uses this view and asks the server at zero, so it must not outlast
	// the visit.
	stopCountDown(*find("downTime"));
	ScreenView::onExit();
}

// The tab is stored first because updateView reads it. Scrolling back belongs to a change of tab;
// a redraw through showIn doesn't ask for it.
void ShopView::updateTab(int newTab) {
	tab = newTab;
	updateView();
	find<ScrollView>("offers")->scrollToStart();
}

void ShopView::updateView() {
	const bool sells = tab == Prop || tab == Mistory || tab == BeastSoul;
	find("Node_shop")->setVisible(sells);
	find("panelProp")->setVisible(tab == Prop);
	// Only a list that has arrived can be sold out. Before the answer the grid is empty too, but
	// the Known still tests false.
	find("allSold")->setVisible((tab == Prop && props && props->empty()) ||
	                            (tab == Mistory && mistory && mistory->goods_list.empty()) ||
	                            (tab == BeastSoul && souls && souls->itemList.empty()));
	find("Node_mis")->setVisible(tab == Mistory);
	find("Node_beast_soul")->setVisible(tab == BeastSoul);
	// What stands there at first isn't true.
	find("Node_coin")->setVisible(tab == Coin && mistory);
	find("Node_gold_bag")->setVisible(tab == GoldBag && bankList);
	find("helpBtn")->setVisible(tab == Prop || tab == Mistory || tab == GoldBag);
	switch (tab) {
	case Prop:
		return showProps();
	case Mistory:
		return showMistory();
	case Coin:
		return coins.show(mistory.orEmpty());
	case BeastSoul:
		return showBeastSouls();
	case GoldBag:
		return banks.show(bankList.orEmpty());
	}
}

void ShopView::showIn(Tab changed) {
	if (tab == changed) updateView();
}

// Each row's lambdas keep their own copy of the prop, so a tap doesn't depend on a list that a
// later answer may replace.
void ShopView::showProps() {
	std::vector<Offer> rows;
	for (const auto& prop : props.orEmpty())
		// The server says when one is sold out.
		rows.push_back({.goods = prop.type_id,
		                .price = prop.price(),
		                .buy =
		                    [this, prop] {
			                    GoodsOffer offer{.goods = prop.type_id,
			                                     .price = prop.price(),
			                                     .buy = [this, prop](int count) { buyProp(prop, count); }};
			                    // A count of 0 or less sets no limit here, so the offer keeps its
			                    // default.
			                    if (prop.limitCount > 0) offer.limit = prop.limitCount;
			                    the<GoodsUseView>().updateView(std::move(offer));
		                    },
		                .limit = formatText(shop_lang["content5"], prop.limitCount)});
	offers.show(std::move(rows));
}

void ShopView::buyProp(const PropVo& prop, int count) {
	// The price is looked up by index in the present list, so a changed price counts; a prop that
	// is gone keeps the price it was tapped with. Three of a prop for 20 diamonds cost 60.
	props.order({.message = MessageWriter(26011).write<"ih">(prop.index, count),
	             .price =
	                 [prop, count](const std::vector<PropVo>& now) {
		                 const auto found = std::ranges::find(now, prop.index, &PropVo::index);
		                 return (found == now.end() ? prop : *found).price(count);
	                 },
	             .done = [] { tell(shop_lang.list("error")[1]); }});
}

void ShopView::showMistory() {
	const auto now = mistory.orEmpty();
	std::vector<Offer> rows;
	for (const auto& each : now.goods_list) {
		const bool forCoins = each.price_type == MistoryVo::forCoins;
		rows.push_back({.goods = {each.type_id, each.num},
		                .price = {each.price, forCoins ? Money::Kind::Coins : Money::Kind::Diamonds},
		                .buy =
		                    [this, each] {
			                    buyMistory({each},
			                               fmt::format("是否购买此商品？\n{}x{}，{}",
			                                           BaseGoods(each.type_id).goods_name, each.num, priceOf({each})),
			                               "shop_mistoryShop_buy");
		                    },
		                .percent = each.percent});
	}
	offers.show(std::move(rows));
	find<Button>("buyAllBtn")->setBright(!now.goods_list.empty());
	setText("luck", fmt::format("{}%", now.luck_rate));
	// Without an answer there is no time to count down from, and the label is left alone.
	if (mistory) showDownTime(now.refresh_time);
}

// Serves one offer as well as all of them. The price is fixed from the chosen offers, which is
// sound because stands demands that those very offers are still there.
void ShopView::buyMistory(const std::vector<MistoryVo>& chosen, std::string question, const std::string& key) {
	// Whoever spends coins unasked has said nothing of diamonds.
	const auto [inCoins, inDiamonds] = sumOf(chosen);
	// One Price holds one kind of money, so diamonds decide as soon as any offer needs them. The
	// key follows the same choice: for coins alone "shop_buy_all" becomes "shop_buy_all_coins".
	const Price price = inDiamonds > 0 ? Price(inDiamonds) : Price(inCoins, Money::Kind::Coins);
	const AlertRequest request{.content = std::move(question), .tickKey = inDiamonds > 0 ? key : key + "_coins"};
	std::vector<int> indexes;
	for (const auto& offer : chosen) indexes.push_back(offer.index);
	MessageWriter message(26001);
	message.list<"c">(indexes);
	mistory.order({.message = std::move(message),
	               .price = [price](const MistoryShop&) { return price; },
	               .stands =
	                   [chosen](const MistoryShop& now) {
		                   // Offers are compared in all their fields, so one with the same index
		                   // but another price or number no longer stands. A single missing offer
		                   // is enough to fail the whole purchase.
		                   return std::ranges::all_of(chosen, [&](const MistoryVo& offer) {
			                   return std::ranges::count(now.goods_list, offer) > 0;
		                   });
	                   },
	               .question = [request](const MistoryShop&) { return request; },
	               .answered =
	                   [this](MessageReader& answer) {
		                   const int code = answer.read<"c">();
		                   // The list isn't used, but it has to be read to reach the balances
		                   // behind it.
		                   answer.list<"ii">();
		                   auto [ownCoins, golds] = answer.read<"Ii">();
		                   // The balances are taken over before the code is looked at, so they are
		                   // brought up to date after a refusal too.
		                   setOwnCoins(ownCoins);
		                   setOwnDiamonds(golds);
		                   if (code != success) mistory.refuse(code);
	                   }});
}

void ShopView::refreshMistory() {
	// Price and question are both worked out from the shop passed to them, so the cost asked about
	// is the cost charged for.
	mistory.order({.message = MessageWriter(26002),
	               .price = [](const MistoryShop& now) { return Price(now.refresh_cost); },
	               .question =
	                   [](const MistoryShop& now) {
		                   return AlertRequest{
		                       .content = formatText(shop_lang["content1"],
		                                             ColorUtils::formatRichText(Palette::Pink, now.refresh_cost)),
		                       .rich = true,
		                       .title = "刷新神秘商店"};
	                   },
	               .answered =
	                   [this](MessageReader& answer) {
		                   // This answer carries only the diamonds, as a refresh costs no coins.
		                   auto [code, golds] = answer.read<"ci">();
		                   setOwnDiamonds(golds);
		                   if (code != success) mistory.refuse(code);
	                   }});
}

void ShopView::showDownTime(double seconds) {
	auto label = find<RichLabel>("downTime");
	// A server that has nothing new yet is asked once a second at most.
	countDown(static_cast<Node&>(*label), std::max(1.0, seconds), [this, label = label.get()](int left) {
		label->setLabelString(ColorUtils::formatRichText(Palette::Blue, shop_lang["content11"]) +
		                      ColorUtils::formatRichText(Palette::Orange, formatDownTime(left)) +
		                      ColorUtils::formatRichText(Palette::Blue, shop_lang["content12"]));
		// The answer comes back through showIn to showMistory, which starts the next countdown if
		// the tab is still open.
		if (left == 0) mistory.ask();
	});
}

void ShopView::showBeastSouls() {
	const auto now = souls.orEmpty();
	std::vector<Offer> rows;
	for (const auto& each : now.itemList) {
		// A goldPrice above 0 wins over price. Otherwise beast souls are paid, and the player's
		// stock of them comes from this answer, so it is passed along.
		const Price price = each.goldPrice > 0 ? Price(each.goldPrice, Money::Kind::Diamonds)
		                                       : Price(each.price, Money::Kind::BeastSouls, now.soulNum);
		rows.push_back({.goods = {each.type_id, each.num}, .price = price, .buy = [this, each] { buyForSouls(each); }});
	}
	offers.show(std::move(rows));
	find<Money>("soulNum")->setAmount(now.soulNum);
	// With 5 refreshes a day and 2 used this shows 3/5. More used than allowed shows 0, not a
	// negative number, and before the answer the text is empty.
	setText("soulRefreshes",
	        souls ? fmt::format("今日刷新：{}/{}", std::max(0, now.refershNum - now.usedNum), now.refershNum) : "");
}

void ShopView::buyForSouls(const BeastSoulVo& offer) {
	// The whole offer is compared, so one whose price or number has changed since the tap doesn't
	// stand any more.
	souls.order({.message = MessageWriter(58052).write<"i">(offer.shopId),
	             .stands = [offer](const BeastSoulShop& now) { return std::ranges::count(now.itemList, offer) > 0; },
	             .done = tellDone});
}

} // namespace mirevale::shop
