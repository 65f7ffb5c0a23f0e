#include "modules/social/quiz/AnswerShopView.h"

#include "modules/social/quiz/AnswerController.h"

namespace mirevale::quiz {

namespace {
void told(MessageReader& answer) { tellResult(answer.read<"c">()); }
Price pointsOf(int64_t amount, const AnswerShop& now) {
	return Price::ofPoints(amount, "answer/res/done.png", "文采值", now.jifenxunzhang);
}
} // namespace

AnswerShopView::AnswerShopView()
    : ScreenView("quiz/pointsShop.xml", {.tab = 1})
    , shop(61306, quiz_lang)
    , offers(find<ScrollView>("offers")) {
	shows(shop, [this](const AnswerShop& now) { show(now); });
	onTap("refreshBtn", [this] {
		shop.order({.message = MessageWriter(61308),
		            .price = [](const AnswerShop& now) { return pointsOf(now.shuaxinjifen, now); },
		            .question =
		                [](const AnswerShop& now) {
			                return AlertRequest{.content =
			                                        fmt::format("是否消耗{}文采值，进行刷新？", now.shuaxinjifen)};
		                },
		            .answered = told});
	});
}

void AnswerShopView::show(const AnswerShop& now) {
	setText("points", std::to_string(now.jifenxunzhang));
	std::vector<Offer> cells;
	for (const auto& offer : now.offers) {
		BaseGoods goods(offer.typeId, offer.num);
		if (!offer.name.empty()) goods.goods_name = offer.name;
		cells.push_back(
		    {.goods = std::move(goods), .price = pointsOf(offer.price, now), .buy = [this, offer] { buy(offer); }});
	}
	offers.show(std::move(cells));
}

void AnswerShopView::buy(const AnswerOffer& offer) {
	shop.order({.message = MessageWriter(61307).write<"c">(offer.id),
	            .stands = [offer](const AnswerShop& now) { return std::ranges::count(now.offers, offer) > 0; },
	            .question = [](const AnswerShop&) { return AlertRequest{.content = "是否购买此商品？"}; },
	            .answered = told});
}

} // namespace mirevale::quiz
