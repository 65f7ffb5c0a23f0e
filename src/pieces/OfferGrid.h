#pragma once

#include "core/EventSystem.h"
#include "player/BaseGoods.h"
#include "ui/Price.h"
#include "ui/RowList.h"

namespace mirevale {

/// Something that a shop sells.
struct Offer {
	BaseGoods goods;
	Price price;
	/// How many times the player may still buy it: 0 when it is sold out, below 0 without a limit.
	int left = -1;
	/// What the button with the price does. It sends the order, or asks before.
	std::function<void()> buy;
	/// Stands there in place of "限购：3".
	std::string limit = {};
	/// The price in per cent of the full one: a badge tells of less than 100.
	int percent = 100;
};

/// A cell of a shop.
class OfferItem : public Node {
public:
	/// Taps count while they begin in the seen part of the list.
	explicit OfferItem(const Ref<Node>& list);

	void setInfo(Offer newOffer);
	/// Shows in red what the player can't pay now.
	void showPrice();
	bool sells(int type) const { return offer.goods.goods_type == type; }
	/// When its button was last pressed; -1 before.
	double pressedAt() const { return boughtAt; }

private:
	Offer offer;
	double boughtAt = -1;
};

/// The offers of a shop, three side by side in a list that is 604 wide. The prices that the player can't pay are red,
/// and stay right while money and items come and go:
///
/// OfferGrid grid{find<ScrollView>("offers")};
/// grid.show({{.goods = {1005, 10}, .price = {50, Money::Kind::Coins}, .left = 3, .buy = [this] { buy(1); }}});
class OfferGrid : public Listener {
public:
	explicit OfferGrid(const Ref<ScrollView>& view, int columns = 3);
	void show(std::vector<Offer> offers);

private:
	void showPrices();
	/// What was bought flies from where it lay into the bag.
	void deliver(const std::vector<BaseGoods>& goods);

	RowList<OfferItem> cells;
};

} // namespace mirevale
