#include "modules/social/quiz/AnswerShopView.h"

#include "modules/social/quiz/AnswerController.h"
#include "pieces/GoodsItem.h"

namespace mirevale::quiz {

namespace {
void told(MessageReader& answer) { tellResult(answer.read<"c">()); }
} // namespace

AnswerShopView::AnswerShopView()
    : ScreenView("quiz/pointsShop.xml", {.tab = 1})
    , shop(61306, quiz_lang)
    , rows(find<ScrollView>("offers"), "quiz/pointsShopItem.xml", {.columns = 3, .gap = {10, 10}}) {
	shows(shop, [this](const AnswerShop& now) { show(now); });
	onTap("refreshBtn", [this] {
		if (!shop) return;
		const int price = shop->shuaxinjifen;
		shop.order({.message = MessageWriter(61308),
		            .stands = [price](const AnswerShop& now) { return now.shuaxinjifen == price; },
		            .question =
		                [price](const AnswerShop&) {
			                return AlertRequest{.content = fmt::format("是否消耗{}文采值，进行刷新？", price)};
		                },
		            .answered = told});
	});
}

void AnswerShopView::show(const AnswerShop& now) {
	setText("points", std::to_string(now.jifenxunzhang));
	rows.show(now.offers.size(), [&](Node& cell, size_t i) { fill(cell, now.offers[i]); });
}

void AnswerShopView::fill(Node& cell, const AnswerOffer& offer) {
	cell.find<Label>("name")->setText(offer.name);
	auto goods = cell.find<GoodsItem>("goods");
	goods->setBaseGoodsInfo({offer.typeId, offer.num});
	goods->setGoodsName("");
	goods->setInfo(true);
	auto button = cell.find<Button>("buyBtn");
	button->setTitle(std::to_string(offer.price));
	UITools::initListTap(button, find("offers"), [this, offer] {
		shop.order({.message = MessageWriter(61307).write<"c">(offer.id),
		            .stands = [offer](const AnswerShop& now) { return std::ranges::count(now.offers, offer) > 0; },
		            .question = [](const AnswerShop&) { return AlertRequest{.content = "是否购买此商品？"}; },
		            .answered = told});
	});
}

} // namespace mirevale::quiz
