#pragma once

#include "base/BaseController.h"
#include "common/SeenPrices.h"
#include "modules/bag/BagEvents.h"
#include "modules/bag/BagModel.h"

namespace mirevale::bag {

/// Leads the player's items: what the role wears, the bag, and what the pets wear. Whoever has changed items asks for
/// the lists that changed with request15001; GOODS_UPDATE tells when they are there.
///
/// What is done to an item goes out only when the bag really holds it: the functions return whether it did. What
/// strengthens equipment belongs to equip/EquipController.h.
class BagController : public Controller<BagController> {
public:
	BagController();
	void onReconnect() override;

	BagModel model;

	/// Asks for the items of one location.
	void request15001(ItemLocation location) { AskGame<"c">(15001, location); }
	void response15001();
	/// Sells the bag's equipment of a quality, 0 to 3, or the resting pets of 1 to 6 stars, 101 to 106.
	void request15002(int code);
	void response15002();
	/// Diamonds for the next ten places.
	SeenPrices<int> expansion{[this] { request15001(LOCATION_BAG); }};
	/// Buys ten more places for the diamonds that the player was asked about.
	void request15003(int golds);
	void response15003();
	/// Uses or opens so many of a stack.
	bool request15004(const GoodsVo& item, int count = 1);
	void response15004();
	/// Sells a stack or a piece.
	bool request15005(const GoodsVo& item);
	void response15005();
	void response15006();
	/// Asks what a gift with a time limit takes to be opened; TIME_LIMIT_GIFT tells it.
	void request24012(const GoodsVo& gift);
	void response24012();
	/// Throws such a gift away.
	void request24013(const GoodsVo& gift);
	void response24013();
	/// Puts pieces on the role.
	void request16000(const std::vector<GoodsVo>& pieces);
	void response16000();

	/// Whether the bag holds this item: its id alone may be that of something else, which a shop or a reward shows.
	bool holds(const GoodsVo& item) const;

private:
	/// Whether this login has got its first items.
	bool oneTimeSign = false;
	/// The codes of bulk sales, and the types of items that were used.
	Pending<int> sales, used;
	/// The gifts that were asked about.
	Pending<GoodsVo> gifts;
};

} // namespace mirevale::bag
