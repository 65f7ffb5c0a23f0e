#pragma once

#include "config/Goods.h"

namespace mirevale {

/// A kind of item and how many of it there are, as rewards and shops show it: a row of the item table with a count. The
/// host may change the row, as the colour of a pet.
struct BaseGoods : Config::GoodsRow {
	BaseGoods() = default;
	BaseGoods(int typeId, int count = 1)
	    : Config::GoodsRow(Config::Goods[typeId])
	    , num(count) {}
	int num = 1;
	/// Above 0 for god equipment; with two properties its type is 2.
	int god_equip = 0, god_type = 0;
	int refine_lv = 0;
};

} // namespace mirevale
