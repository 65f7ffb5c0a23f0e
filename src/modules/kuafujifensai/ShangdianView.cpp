/*
 * Shows the medal shop as a grid of offers. Entering asks the controller for the shop,
 * CONTEST_SHOP calls setInfo, and setInfo rebuilds the balance and the cells from the controller's
 * model. A purchase goes back to the controller once the player has agreed.
 */
#include "modules/kuafujifensai/ShangdianView.h"

#include "common/Alert.h"
#include "common/Money.h"
#include "modules/kuafujifensai/KuafujifensaiController.h"
#include "modules/kuafujifensai/KuafujifensaiEvents.h"

namespace mirevale::kuafujifensai {

namespace {
constexpr auto medal = "icon/goods/1013.png";
}

ShangdianView::ShangdianView()
    : ScreenView("kuafujifen/jifenShangdian.xml")
    , offers(find<ScrollView>("scroll")) {
	find<Money>("txt_xunzhang")->setPicture(medal);
	onTap("btn_shuaxin", [] { KuafujifensaiController::getInstance().shuaxinshangdian(); });
	listen(CONTEST_SHOP, [this] { setInfo(); });
}

void ShangdianView::onEnter() {
	ScreenView::onEnter();
	KuafujifensaiController::getInstance().reqShangdian();
}

void ShangdianView::setInfo() {
	const auto& known = KuafujifensaiController::getInstance().model.shangdianInfo;
	// The shop is unknown before its first answer and again after each spending; until it is told
	// anew, the screen keeps what it showed.
	if (!known) return;
	const PointsShop& shop = *known;
	find<Money>("txt_xunzhang")->setAmount(shop.jifenxunzhang);
	find("empty")->setVisible(shop.list.empty());
	std::vector<bag::Offer> cells;
	for (const auto& offer : shop.list) {
		bag::BaseGoods goods(offer.typeId, offer.num);
		// A name that comes with the offer takes precedence over the one the goods have by their
		// type.
		if (!offer.name.empty()) goods.goods_name = offer.name;
		cells.push_back({.goods = std::move(goods),
		                 .price = Price::ofPoints(offer.price, medal, "勋章", shop.jifenxunzhang),
		                 .buy = [offer] {
			                 // Both callbacks carry a copy of the offer, since the shop's list may
			                 // change while the question is open.
			                 Alert::getInstance().showAlert(
			                     {.content = "是否购买此商品？",
			                      .confirm = [offer] { KuafujifensaiController::getInstance().reqBuyItem(offer); }});
		                 }});
	}
	offers.show(std::move(cells));
}

} // namespace mirevale::kuafujifensai
