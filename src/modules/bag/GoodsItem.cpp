#include "modules/bag/GoodsItem.h"

#include "common/ColorUtils.h"
#include "engine/ui/Layouts.h"

namespace mirevale::bag {

GoodsItem::GoodsItem() {
	auto cell = loadLayout("bag/goodsItem.xml");
	goodsimg = cell->find<Picture>("Image_2");
	goodsColor = cell->find<Picture>("Image_4");
	goodNumTxt = cell->find<Label>("Text_num");
	goodsName = cell->find<Label>("Text_5");
	setSize(cell->size());
	setAnchor({0.5f, 0.5f});
	cell->setAnchor({0, 0});
	cell->setPosition(0, 0);
	add(cell);
	setBaseGoodsInfo(nullptr);
}

void GoodsItem::setBaseGoodsInfo(const GoodsInfo* info) {
	goodsimg->setVisible(info);
	goodsColor->setVisible(info);
	setGoodsNum(info ? info->num : 0);
	setGoodsName("");
	if (!info) return;
	setGoodsImg(info->goods_type);
	setGoodsColor(info->color);
}

void GoodsItem::setGoodsImg(int typeId) {
	const auto& row = Config::Goods[typeId];
	auto is = [&](int type, int subtype) { return row.type == type && row.subtype == subtype; };
	const char* folder = is(2, 7)                                   ? "icon/skill/"
	                     : is(8, 60) || is(6, 43) || row.type == 10 ? "icon/goods/pet/"
	                                                                : "icon/goods/";
	goodsimg->setPath(folder + std::to_string(row.icon_id) + ".png");
}

void GoodsItem::setGoodsColor(int quality) {
	goodsColor->setPath(fmt::format("commonUI/frame/color_{}.png", quality > 5 ? quality : quality + 1));
}

void GoodsItem::setGoodsName(const std::string& text, int quality) {
	goodsName->setText(text);
	goodsName->setColor(ColorUtils::getRgbaColor(quality + 1));
}

void GoodsItem::setGoodsNum(int count) { goodNumTxt->setText(count > 1 ? "x" + std::to_string(count) : ""); }

} // namespace mirevale::bag
