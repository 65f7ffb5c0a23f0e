#include "modules/contests/pointsContest/PointsShopView.h"

#include "language/Texts.h"
#include "modules/contests/pointsContest/PointsContestController.h"
#include "ui/Money.h"

namespace mirevale::pointsContest {

namespace {
constexpr auto medal = "icon/goods/1013.png";
}

PointsShopView::PointsShopView()
    : ScreenView("pointsContest/pointsShop.xml")
    , shop(56020, pointsContest_lang)
    , offers(find<ScrollView>("scroll")) {
	find<Money>("txt_xunzhang")->setPicture(medal);
	onTap("btn_shuaxin", [this] { refresh(); });
	shows(shop, [this](const PointsShop& now) { show(now); });
}

void PointsShopView::show(const PointsShop& now) {
	find<Money>("txt_xunzhang")->setAmount(now.jifenxunzhang);
	std::vector<Offer> cells;
	for (const auto& offer : now.list) {
		BaseGoods goods(offer.typeId, offer.num);
		if (!offer.name.empty()) goods.goods_name = offer.name;
		cells.push_back({.goods = std::move(goods),
		                 .price = Price::ofPoints(offer.price, medal, "勋章", now.jifenxunzhang),
		                 .buy = [this, offer] { buy(offer); }});
	}
	offers.show(std::move(cells));
}

void PointsShopView::buy(const PointsShop::Offer& offer) {
	shop.order({.message = MessageWriter(56021).write<"c">(offer.id),
	            .stands = [offer](const PointsShop& now) { return std::ranges::count(now.list, offer) > 0; },
	            .question = [](const PointsShop&) { return AlertRequest{.content = "是否购买此商品？"}; },
	            .done = tellDone});
}

void PointsShopView::refresh() {
	shop.order({.message = MessageWriter(56022),
	            .price = [](const PointsShop& now) { return Price::ofPoints(now.shuaxinjifen, "", "积分"); },
	            .question =
	                [](const PointsShop& now) {
		                return AlertRequest{.content = formatText("是否消耗%s积分，进行刷新？", now.shuaxinjifen)};
	                },
	            .done = tellDone});
}

} // namespace mirevale::pointsContest
