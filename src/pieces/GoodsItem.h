#pragma once

#include "core/engine.h"
#include "engine/scene/FrameAnimation.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "player/BaseGoods.h"
#include "player/GoodsVo.h"
#include "ui/UITools.h"

namespace mirevale {

/// The square cell with which every screen shows an item: its picture in a frame of its quality, the count or the
/// level, and the light of what is special. It takes no touches until it is told what a tap does. In layouts:
/// <GoodsItem type="1005" count="20" info="true"/>.
class GoodsItem : public Node {
public:
	GoodsItem();

	/// Shows an item that a player owns. Equipment tells its level, costumes their name; other items do if asked to.
	void setGoodsInfo(const GoodsVo& item, bool showName = false);
	/// The same; without an item the cell is empty.
	void setGoodsInfo(const GoodsVo* item, bool showName = false) { item ? setGoodsInfo(*item, showName) : setEmpty(); }
	/// Shows a kind of item and its count, as in rewards and shops.
	void setBaseGoodsInfo(const BaseGoods& goods);
	/// Shows a place into which something can be put.
	void setEmpty();
	/// Shows a place that opens at a level.
	void setOpenLv(int level);

	/// What a tap does; nothing lets touches through.
	void setClickFun(TouchAction onClick);
	/// Has a tap tell what the shown item is.
	void setInfo(bool shown);

	// Parts, for what is no item or needs more. Showing an item sets them all anew.

	/// Shows the picture of an item type, or any other.
	void setGoodsImg(int typeId);
	void setPicture(std::string path);
	const std::string& picture() const { return goodsimg->path(); }
	/// The frame of a quality from 0 up.
	void setGoodsColor(int quality);
	/// Shows a name below the cell, in the colour of a quality.
	void setGoodsName(const std::string& text, int quality = 0);
	/// Shows a count above 1.
	void setGoodsNum(int64_t count);
	/// Tells below the cell how many there are of how many that are needed.
	void setGoodsNumAndNeeds(int64_t have, int64_t need);

	// These stay until they are changed.

	void setNewSign(bool shown);
	/// The tick of a chosen cell.
	void setClickSelect(bool chosen);
	/// The light around a cell that matters.
	void setGlow(bool glows);
	/// Greets an item that was just put in.
	void showLoadEff();
	/// Turns the cell to an angle, 45 for a place of a rune stone.
	void showLoadEff(float angle);

private:
	/// What belongs to the shown item alone and goes with it: badges, the light of god equipment.
	Node& extras();
	void clear();
	/// Shows a place without an item.
	void showPlace(std::string picture);
	void showGod(int god_equip, int god_type);
	void showRefined(int level);
	/// Shows or takes away one of the parts that stay.
	void setPart(const char* name, bool shown, const std::function<Ref<Node>()>& create);

	Ref<Node> cell, extra;
	Ref<Picture> tile, goodsimg, goodsColor;
	Ref<Label> goodNumTxt, goodLv, strengthLv, goodsName;
	int typeId = 0;
	int64_t goodsNum = 0;
};

} // namespace mirevale
