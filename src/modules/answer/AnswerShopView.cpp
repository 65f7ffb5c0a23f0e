#include "modules/answer/AnswerShopView.h"

#include "common/Alert.h"
#include "modules/answer/AnswerController.h"
#include "modules/answer/AnswerEvents.h"
#include "modules/bag/GoodsItem.h"

namespace mirevale::answer {

AnswerShopView::AnswerShopView()
    : ScreenView("answer/jifenShangdian.xml", {.tab = 1})
    , rows(find<ScrollView>("offers"), "answer/shangdianItem.xml", {.columns = 3, .gap = {10, 10}}) {
	auto& answers = the<AnswerController>();
	onTap("refreshBtn", [&answers] {
		if (!answers.model.shop.areKnown()) return;
		Alert::getInstance().showAlert(
		    {.content = fmt::format("是否消耗{}文采值，进行刷新？", answers.model.shop->shuaxinjifen),
		     .confirm = [&answers] { answers.reqRefreshShop(); }});
	});
	listen(AnswerEventType::ON_ANSWER_SHOP, [this] {
		if (isShown()) refresh();
	});
}

void AnswerShopView::onEnter() {
	ScreenView::onEnter();
	refresh();
	the<AnswerController>().reqAnswerShopInfo();
}

void AnswerShopView::refresh() {
	const auto& shop = the<AnswerController>().model.shop;
	if (!shop) return;
	setText("points", std::to_string(shop->jifenxunzhang));
	find("empty")->setVisible(shop->offers.empty());
	rows.show(shop->offers.size(), [&](Node& cell, size_t i) { fill(cell, shop->offers[i]); });
}

void AnswerShopView::fill(Node& cell, const AnswerOffer& offer) {
	cell.find<Label>("name")->setText(offer.name);
	auto goods = cell.find<bag::GoodsItem>("goods");
	goods->setBaseGoodsInfo({offer.typeId, offer.num});
	goods->setGoodsName("");
	goods->setInfo(true);
	auto button = cell.find<Button>("buyBtn");
	button->setTitle(std::to_string(offer.price));
	UITools::initListTap(button, find("offers"), [offer] {
		Alert::getInstance().showAlert(
		    {.content = "是否购买此商品？", .confirm = [offer] { the<AnswerController>().reqBuyItem(offer); }});
	});
}

} // namespace mirevale::answer
