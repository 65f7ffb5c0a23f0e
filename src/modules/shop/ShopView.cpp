#include "modules/shop/ShopView.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/CustomTabbar.h"
#include "common/HelpView.h"
#include "common/RichLabel.h"
#include "common/countDown.h"
#include "common/tell.h"
#include "core/Edition.h"
#include "language/Texts.h"
#include "modules/bag/GoodsUseView.h"
#include "modules/shop/ShopController.h"
#include "modules/shop/ShopEvents.h"

namespace mirevale::shop {

namespace {

/// Buys offers of the mystery shop, unless others have come while the player was asked.
void buySeen(const std::vector<MistoryVo>& offers) {
	auto& shop = the<ShopController>();
	std::vector<int> indexes;
	for (const auto& offer : offers) {
		if (!shop.model || std::ranges::count(shop.model->goods_list, offer) == 0)
			return refuse(shop_lang.list("error")[6]);
		indexes.push_back(offer.index);
	}
	shop.request26001(indexes);
}

/// What offers of the mystery shop take together, in words.
std::string priceOf(const std::vector<MistoryVo>& offers) {
	int64_t coins = 0, golds = 0;
	for (const auto& offer : offers) (offer.price_type == MistoryVo::forCoins ? coins : golds) += offer.price;
	std::string text;
	if (golds > 0) text = fmt::format("{}钻石", golds);
	if (coins > 0) text += fmt::format("{}{}金币", text.empty() ? "" : "、", coins);
	return text;
}

} // namespace

ShopView::ShopView()
    : ScreenView("shop/shop.xml", {.tab = 6})
    , offers(find<ScrollView>("offers"))
    , coins(*find("Node_coin"))
    , banks(*find("Node_gold_bag")) {
	auto tabs = find<CustomTabbar>("tabs");
	if (the<Edition>().MIREVALE_EXAMINE) tabs->setTitles({"道具商店", "神秘商店"});
	tabs->setCallback([this](int chosen) { updateTab(chosen); });
	onTap("helpBtn", [this] {
		constexpr const char* pages[] = {"", "propShop", "mistoryShop", "", "", "goldBag"};
		HelpView::getInstance().initInfo(pages[tab]);
	});
	onTap("refreshBtn", [] {
		const auto& model = the<ShopController>().model;
		if (!model) return;
		constexpr int yellow = 9;
		Alert::getInstance().showAlert(
		    {.content = formatText(shop_lang["content1"], ColorUtils::formatRichText(yellow, model->refresh_cost)),
		     .rich = true,
		     .title = "刷新神秘商店",
		     .confirm = [] { the<ShopController>().request26002(); }});
	});
	onTap("buyAllBtn", [] {
		const auto& model = the<ShopController>().model;
		if (!model || model->goods_list.empty()) return;
		confirmPurchase("是否购买所有商品？\n共" + priceOf(model->goods_list), "shop_buy_all",
		                [all = model->goods_list] { buySeen(all); });
	});
	onTap("soulRefreshBtn", [] { the<ShopController>().request58053(); });
	listen(COINS_BOUGHT, [this](int times) {
		if (isShown() && tab == Coin) coins.pourOut(times);
	});
	listen(SHOP_UPDATE, [this](int changed) {
		if (isShown() && changed == tab) updateView();
	});
}

void ShopView::setInfo(int newTab) {
	if (newTab >= Prop && newTab <= GoldBag) tab = newTab;
}

void ShopView::onEnter() {
	ScreenView::onEnter();
	auto tabs = find<CustomTabbar>("tabs");
	tabs->changeIndex(tab);
	tabs->changeState(tab);
	updateView();
	find<ScrollView>("offers")->scrollToStart();
	the<ShopController>().askAll();
}

void ShopView::onExit() {
	stopCountDown(*find("downTime"));
	ScreenView::onExit();
}

void ShopView::updateTab(int newTab) {
	tab = newTab;
	updateView();
	find<ScrollView>("offers")->scrollToStart();
}

void ShopView::updateView() {
	const bool sells = tab == Prop || tab == Mistory || tab == BeastSoul;
	find("Node_shop")->setVisible(sells);
	find("panelProp")->setVisible(tab == Prop);
	const auto& mistory = the<ShopController>().model;
	find("allSold")->setVisible(tab == Mistory && mistory && mistory->goods_list.empty());
	find("Node_mis")->setVisible(tab == Mistory);
	find("Node_beast_soul")->setVisible(tab == BeastSoul);
	find("Node_coin")->setVisible(tab == Coin);
	find("Node_gold_bag")->setVisible(tab == GoldBag);
	find("helpBtn")->setVisible(tab == Prop || tab == Mistory || tab == GoldBag);
	switch (tab) {
	case Prop:
		return showProps();
	case Mistory:
		return showMistory();
	case Coin:
		return coins.setCoinInfo();
	case BeastSoul:
		return showBeastSouls();
	case GoldBag:
		return banks.setGoldBagInfo();
	}
}

void ShopView::showProps() {
	std::vector<bag::Offer> rows;
	for (const auto& prop : the<ShopController>().propVoList) {
		const Price price =
		    prop.coin != 0 ? Price(prop.coin, Money::Kind::Coins) : Price(prop.gold, Money::Kind::Diamonds);
		rows.push_back(
		    {.goods = prop.type_id, .price = price, .left = prop.limitCount, .buy = [prop, price] {
			     bag::GoodsUseView::getInstance().updateView(bag::GoodsOffer{
			         .goods = prop.type_id,
			         .price = price,
			         .limit = prop.limitCount,
			         .buy = [index = prop.index](int count) { the<ShopController>().buyProp(index, count); }});
		     }});
	}
	offers.show(std::move(rows));
}

void ShopView::showMistory() {
	const auto& model = the<ShopController>().model;
	std::vector<bag::Offer> rows;
	if (model)
		for (const auto& each : model->goods_list) {
			rows.push_back({.goods = {each.type_id, each.num},
			                .price = {each.price, each.price_type == MistoryVo::forCoins ? Money::Kind::Coins
			                                                                             : Money::Kind::Diamonds},
			                .buy =
			                    [each] {
				                    confirmPurchase(fmt::format("是否购买此商品？\n{}x{}，{}",
				                                                bag::BaseGoods(each.type_id).goods_name, each.num,
				                                                priceOf({each})),
				                                    "shop_mistoryShop_buy", [each] { buySeen({each}); });
			                    },
			                .percent = each.percent});
		}
	offers.show(std::move(rows));
	find<Button>("buyAllBtn")->setBright(model && !model->goods_list.empty());
	setText("luck", fmt::format("{}%", model ? model->luck_rate : 0));
	if (model) showDownTime(model->refresh_time);
}

void ShopView::showDownTime(int seconds) {
	constexpr int blue = 3, orange = 5;
	auto label = find<RichLabel>("downTime");
	// A server that has nothing new yet is asked once a second at most.
	countDown(static_cast<Node&>(*label), std::max(1, seconds), [label = label.get()](int left) {
		label->setLabelString(ColorUtils::formatRichText(blue, shop_lang["content11"]) +
		                      ColorUtils::formatRichText(orange, formatDownTime(left)) +
		                      ColorUtils::formatRichText(blue, shop_lang["content12"]));
		if (left == 0) the<ShopController>().request26000();
	});
}

void ShopView::showBeastSouls() {
	const auto& souls = the<ShopController>().souls;
	std::vector<bag::Offer> rows;
	if (souls)
		for (const auto& each : souls->itemList) {
			const Price price = each.goldPrice > 0 ? Price(each.goldPrice, Money::Kind::Diamonds)
			                                       : Price(each.price, Money::Kind::BeastSouls, souls->soulNum);
			rows.push_back({.goods = {each.type_id, each.num}, .price = price, .buy = [id = each.shopId] {
				                the<ShopController>().request58052(id);
			                }});
		}
	offers.show(std::move(rows));
	find<Money>("soulNum")->setAmount(souls ? souls->soulNum : 0);
	setText("soulRefreshes",
	        souls ? fmt::format("今日刷新：{}/{}", std::max(0, souls->refershNum - souls->usedNum), souls->refershNum)
	              : "");
}

void ShopView::confirmPurchase(const std::string& question, const char* key, std::function<void()> buy) {
	Alert::getInstance().showAlert({.content = question, .confirm = std::move(buy), .tickKey = key});
}

} // namespace mirevale::shop
