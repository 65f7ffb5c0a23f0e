#include "pieces/OfferGrid.h"

#include "engine/base/Clock.h"
#include "language/formatText.h"
#include "pieces/GoodsItem.h"
#include "pieces/GoodsUseView.h"
#include "pieces/flyToBag.h"
#include "pieces/shop_lang.h"
#include "player/BagEvents.h"
#include "player/RoleEvents.h"
#include "ui/ColorUtils.h"
#include "ui/SecondTap.h"
#include "ui/fillWith.h"
#include "ui/tell.h"

namespace mirevale {

OfferItem::OfferItem(const Ref<Node>& list) {
	fillWith(*this, loadLayout("arena/shopItem.xml"));
	auto cell = find<GoodsItem>("cell");
	UITools::initListTap(cell, list, [this] { the<GoodsUseView>().updateReadOnlyView(offer.goods); });
	UITools::initListTap(find("buyBtn"), list, [this] {
		if (offer.left == 0) return refuse(shop_lang["content6"]);
		// Who taps twice by accident wants one.
		constexpr double pause = 0.4;
		const double now = the<Clock>().steady();
		if (now < boughtAt + pause) return;
		boughtAt = now;
		if (auto buy = offer.buy) buy();
	});
}

void OfferItem::setInfo(Offer newOffer) {
	const bool other = offer.goods.goods_type != 0 && (offer.goods.goods_type != newOffer.goods.goods_type ||
	                                                   offer.price.amount() != newOffer.price.amount());
	if (other) SecondTap::hasChanged(*find("buyBtn"));
	offer = std::move(newOffer);
	find<GoodsItem>("cell")->setBaseGoodsInfo(offer.goods);
	auto name = find<Label>("nameLbl");
	name->setText(offer.goods.goods_name);
	name->setColor(ColorUtils::qualityColor(offer.goods.color));
	find<Label>("limitLbl")
	    ->setText(!offer.limit.empty() ? offer.limit
	              : offer.left >= 0    ? formatText(shop_lang["content5"], offer.left)
	                                   : "");
	const int tenths = offer.percent / 10;
	auto badge = find<Picture>("badge");
	badge->setVisible(tenths > 0 && tenths < 10);
	if (badge->visible()) badge->setPath(fmt::format("shop/res/{}per.png", tenths));
	find("soldOut")->setVisible(offer.left == 0);
	find("cell")->setOpacity(offer.left == 0 ? 110 : 255);
	find<Button>("buyBtn")->setBright(offer.left != 0);
	showPrice();
}

void OfferItem::showPrice() {
	auto price = find<Money>("price");
	offer.price.show(*price);
	const Size button = find("buyBtn")->size();
	constexpr float edge = 14;
	price->setScale(std::min(1.f, (button.width - 2 * edge) / price->size().width));
	price->setPosition(button.width / 2, button.height / 2);
}

OfferGrid::OfferGrid(const Ref<ScrollView>& view, int columns)
    : cells(view, [list = view.get()] { return make<OfferItem>(list->shared_from_this()); },
            {.columns = columns, .gap = {8, 8}}) {
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrices(); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int) { showPrices(); });
	listen(GlobalEventType::GOODS_GIVEN, [this](const std::vector<BaseGoods>& goods) { deliver(goods); });
}

void OfferGrid::show(std::vector<Offer> offers) {
	cells.show(offers.size(), [&](OfferItem& cell, size_t i) { cell.setInfo(std::move(offers[i])); });
}

void OfferGrid::deliver(const std::vector<BaseGoods>& goods) {
	std::vector<Ref<GoodsItem>> sold;
	for (const auto& each : goods) {
		// The same thing may be sold for coins and for diamonds.
		OfferItem* latest = nullptr;
		for (size_t i = 0; i < cells.count(); ++i) {
			auto* cell = cells.row(i);
			if (!cell || !cell->visibleOnScreen() || !cell->sells(each.goods_type)) continue;
			if (!latest || cell->pressedAt() > latest->pressedAt()) latest = cell;
		}
		if (latest) sold.push_back(latest->find<GoodsItem>("cell"));
	}
	if (sold.empty()) return;
	flyToBag(sold);
}

void OfferGrid::showPrices() {
	for (size_t i = 0; i < cells.count(); ++i)
		if (auto* cell = cells.row(i)) cell->showPrice();
}

} // namespace mirevale
