#include "pieces/ContestShopView.h"

namespace mirevale {

ContestShopView::ContestShopView(std::string_view layout, ScreenFrame frame, Params newParams)
    : ScreenView(layout, frame)
    , params(std::move(newParams))
    , shop(params.question, params.texts)
    , offers(find<ScrollView>("offers")) {
	find<Money>("owned")->setPicture(params.sign);
	onTap("refreshBtn", [this] { refresh(); });
	shows(shop, [this](const ContestShop& now) { show(now); });
}

void ContestShopView::show(const ContestShop& now) {
	find<Money>("owned")->setAmount(now.owned);
	std::vector<Offer> cells;
	for (const auto& offer : now.offers) {
		BaseGoods goods(offer.typeId, offer.num);
		if (!offer.name.empty()) goods.goods_name = offer.name;
		cells.push_back({.goods = std::move(goods),
		                 .price = Price::ofPoints(offer.price, params.sign, params.money, now.owned),
		                 .buy = [this, offer] { buy(offer); }});
	}
	offers.show(std::move(cells));
}

void ContestShopView::buy(const ContestShop::Offer& offer) {
	order({.message = MessageWriter(params.question + 1).write<"c">(offer.id),
	       .stands = [offer](const ContestShop& now) { return std::ranges::count(now.offers, offer) > 0; },
	       .question = [](const ContestShop&) { return AlertRequest{.content = "是否购买此商品？"}; }});
}

void ContestShopView::refresh() {
	order({.message = MessageWriter(params.question + 2),
	       .price =
	           [this](const ContestShop& now) { return Price::ofPoints(now.refreshPrice, params.sign, params.points); },
	       .question =
	           [this](const ContestShop& now) {
		           return AlertRequest{.content =
		                                   fmt::format("是否消耗{}{}，进行刷新？", now.refreshPrice, params.points)};
	           }});
}

void ContestShopView::order(Known<ContestShop>::Order order) {
	order.answered = [tell = params.tellResult](MessageReader& answer) { tell(answer.read<"c">()); };
	shop.order(std::move(order));
}

} // namespace mirevale
