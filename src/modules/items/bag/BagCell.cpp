#include "modules/items/bag/BagCell.h"

namespace mirevale::bag {

BagCell::BagCell() {
	constexpr Size cellSize{116, 128};
	setSize(cellSize);
	cell->setPosition(cellSize.width / 2, cellSize.height - 56);
	mark->setPosition(cellSize.width - 18, cellSize.height - 20);
	add(cell);
	add(mark);
}

void BagCell::setInfo(const GoodsVo& item, Sign sign) {
	// A guide points at it.
	setName(fmt::format("goods{}", item.type_id));
	cell->setOpacity(255);
	cell->setGoodsInfo(item, true);
	cell->setGoodsName(item.row().goods_name, item.color);
	constexpr const char* pictures[] = {"", "bag/res/up.png", "bag/res/new.png", "commonUI/newres/dot.png",
	                                    "bag/res/item/learn.png"};
	mark->setPath(pictures[static_cast<int>(sign)]);
}

void BagCell::setFree() {
	constexpr int dim = 110;
	setName("");
	cell->setEmpty();
	cell->setPicture("");
	cell->setOpacity(dim);
	mark->setPath("");
	setTouchable(false);
}

} // namespace mirevale::bag
