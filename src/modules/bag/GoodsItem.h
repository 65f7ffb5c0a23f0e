#pragma once

#include "config/Goods.h"
#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"

namespace mirevale::bag {

/// A kind of item and how many of it there are, as rewards and shops show it: a row of the item table with a count. The
/// host may change the row, as the colour of a pet.
struct GoodsInfo : Config::GoodsRow {
	GoodsInfo() = default;
	GoodsInfo(int typeId, int count)
	    : Config::GoodsRow(Config::Goods[typeId])
	    , num(count) {}
	int num = 1;
};

/// The square cell with which every screen shows an item: its picture in a frame of its quality, and the count.
class GoodsItem : public Node {
public:
	GoodsItem();

	/// Shows an item; without one the cell is empty.
	void setBaseGoodsInfo(const GoodsInfo* info);
	/// Shows the picture of an item type.
	void setGoodsImg(int typeId);
	/// The frame of a quality from 0 up.
	void setGoodsColor(int quality);
	/// Shows a name below the cell, in the colour of a quality.
	void setGoodsName(const std::string& text, int quality = 0);
	/// Shows a count above 1.
	void setGoodsNum(int count);

private:
	Ref<Picture> goodsimg, goodsColor;
	Ref<Label> goodNumTxt, goodsName;
};

} // namespace mirevale::bag
