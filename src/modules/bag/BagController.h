#pragma once

#include "base/BaseController.h"
#include "modules/bag/GoodsVo.h"
#include "modules/bag/ItemLocation.h"

namespace mirevale::bag {

/// Leads the player's items: what the role wears, the bag, and what the pets wear.
class BagController : public Controller<BagController> {
public:
	BagController();

	struct Model {
		/// The items of each location, in the server's order.
		std::map<int, std::vector<GoodsVo>> lists;
		int bagUseNum = 0, bagMaxNum = 0, fireValue = 0, bagUpNeedGolds = 0;
	} model;

	/// Asks for the items of one location.
	void request15001(ItemLocation location) { AskGame<"c">(15001, location); }
	void response15001();

private:
	/// Whether this login has got its first items.
	bool oneTimeSign = false;
};

} // namespace mirevale::bag
