#include "modules/activities/activity/play/PromotionPage.h"

#include "pieces/GoodsItem.h"
#include "pieces/GoodsUseView.h"
#include "pieces/flyToBag.h"
#include "player/BagEvents.h"
#include "player/BagUtils.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"

namespace mirevale::activity {

namespace {

/// What players may be compared by, and where it grows.
struct Kind {
	const char *measure, *way, *feature;
};
constexpr Kind kinds[] = {{"等级总和", "", ""},
                          {"等级总和", "升级徽章", "badge"},
                          {"星级总和", "升级契约", "treasure"},
                          {"等级总和", "升级符石", "pet"},
                          {"等级总和", "提升精灵等级", "pet"}};
constexpr int ofPets = 4;

int64_t ownPearls() {
	constexpr int pearl = 67'001;
	return BagUtils::getBagGoodsNumByTypeId(pearl);
}

const Kind& kindOf(int number) { return kinds[number > 0 && number < static_cast<int>(std::size(kinds)) ? number : 0]; }

} // namespace

void PromotionPage::Promotion::read(engine::MessageReader& message) {
	std::tie(kind, seconds, place, value) = message.read<"ciCi">();
	for (auto* rows : {&shop, &exchange})
		for (auto [type, num, price] : message.list<"iii">()) rows->push_back({type, num, price});
}

PromotionPage::PromotionPage()
    : ActivityPage("activity/play/promotion.xml")
    , lines(find<ScrollView>("ranking"), "activity/play/rankLine.xml")
    , shop(find<ScrollView>("shop"), "activity/play/promotionItem.xml")
    , exchange(find<ScrollView>("exchange"), "activity/play/promotionItem.xml", {.columns = 3, .gap = {6, 6}})
    , pages(find<PageView>("pages"))
    , tabs(find<CustomTabbar>("tabs")) {
	tabs->setCallback([this](int tab) { pages->turnTo(tab - 1); });
	pages->onTurned([this](int page) { tabs->changeState(page + 1); });
	onTap("goBtn", [this] { go(); });
	shows(promotion, [this](const Promotion& now) {
		if (now.kind != 0) show(now);
	});
	shows(ranking, [this](const Ranking& now) { showRanking(now.players); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		if (isShown() && promotion) showExchange(*promotion);
	});
}

void PromotionPage::showExchange(const Promotion& now) {
	setText("pearls", std::to_string(ownPearls()));
	exchange.show(now.exchange.size(), [&](Node& cell, size_t i) { showItem(cell, now.exchange[i], true); });
}

void PromotionPage::show(const Promotion& now) {
	const Kind& kind = kindOf(now.kind);
	setText("measure", kind.measure);
	setText("ownValue", std::to_string(now.value));
	setText("rank", now.place > 0 ? std::to_string(now.place) : std::string(activity_lang.list("act_lottery")[2]));
	setText("rule", std::string(activity_lang.list("cuxiao_text")[now.kind]));
	find<Button>("goBtn")->setTitle(kind.way);
	find("note")->setVisible(now.kind == ofPets);
	showTime(now.seconds);
	shop.show(now.shop.size(), [&](Node& cell, size_t i) { showItem(cell, now.shop[i], false); });
	showExchange(now);
}

void PromotionPage::showRanking(const std::vector<Ranked>& all) {
	// The first is orange, the next two violet, the others blue.
	auto colour = [](int place) {
		return ColorUtils::getRgbaColor(place == 1 ? Palette::Orange : place <= 3 ? Palette::Purple : Palette::Blue);
	};
	constexpr size_t places = 10;
	lines.show(std::max(places, all.size()), [&](Node& line, size_t i) {
		const int place = static_cast<int>(i) + 1;
		const bool taken = i < all.size();
		line.find<Label>("place")->setText(std::to_string(place));
		line.find<Label>("name")->setText(taken ? all[i].name : std::string(activity_lang["awaiting"]));
		line.find<Label>("value")->setText(taken ? std::to_string(all[i].value) : "");
		for (const char* name : {"place", "name", "value"}) line.find<Label>(name)->setColor(colour(place));
		UITools::initListTap(line.shared_from_this(), find("ranking"), [who = taken ? all[i].who : Key{}] {
			if (who.id != 0) the<RoleController>().showPlayer(who);
		});
	});
}

void PromotionPage::showItem(Node& cell, const Row& row, bool forPearls) {
	const BaseGoods goods(row.type, row.num);
	auto item = cell.find<GoodsItem>("goods");
	item->setBaseGoodsInfo(goods);
	item->setGlow(forPearls);
	cell.find<Label>("goodsName")->setText(goods.goods_name);
	const Price price =
	    forPearls ? Price::ofPoints(row.price, "activity/newres/cuxiao_need.png", "", ownPearls()) : Price(row.price);
	price.show(*cell.find<Money>("price"));
	auto list = find(forPearls ? "exchange" : "shop");
	UITools::initListTap(item, list, [goods, forPearls] {
		auto& view = the<GoodsUseView>();
		forPearls ? view.updateGodView(goods) : view.updateReadOnlyView(goods);
	});
	UITools::initListTap(cell.find("buyBtn"), list, [this, row, goods, forPearls, item] {
		if (forPearls) return buy(row, true, 1, item);
		the<GoodsUseView>().updateView({.goods = goods, .price = row.price, .buy = [this, row, item](int count) {
			                                buy(row, false, count, item);
		                                }});
	});
}

void PromotionPage::buy(const Row& row, bool forPearls, int count, const Ref<GoodsItem>& cell) {
	promotion.order({.message = MessageWriter(forPearls ? 53002 : 53001).write<"iii">(row.type, row.num, count),
	                 .stands =
	                     [row, forPearls](const Promotion& now) {
		                     return std::ranges::count(forPearls ? now.exchange : now.shop, row) > 0;
	                     },
	                 .done =
	                     [this, cell] {
		                     if (isShown()) flyToBag({cell});
	                     }});
}

void PromotionPage::go() const {
	if (const int kind = promotion.orEmpty().kind; kind > 0) the<Features>().open(kindOf(kind).feature);
}

} // namespace mirevale::activity
