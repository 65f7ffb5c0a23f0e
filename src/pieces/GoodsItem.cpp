/*
 * Draws an item as a square cell with picture, frame and texts. The methods that show an item or a
 * place first call clear and then set the parts they need, so nothing of the former item remains.
 * Badges and god lights hang in the extra node, which clear empties; tick and glow are children of
 * the cell itself and survive a change of item. typeId and goodsNum remember what is shown for a
 * later tap.
 */
#include "pieces/GoodsItem.h"

#include "engine/ui/Layouts.h"
#include "pieces/GoodsUseView.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/RichLabel.h"
#include "ui/fillWith.h"

namespace mirevale {

namespace {
constexpr Vec2 cellMiddle{50, 50};
/// Above the frame and its texts.
constexpr int above = 1;

Ref<Label> caption(const std::string& text, float size, Vec2 place, engine::Color color = {}) {
	auto label = make<Label>(text, size, color);
	label->setOutline(2, ColorUtils::getRgbaColor(Palette::Night));
	label->setPosition(place);
	return label;
}

Ref<FrameAnimation> light(const char* sheet, const char* prefix, int frames, double delay) {
	auto effect = UITools::createAnimate(sheet, prefix, 1, frames, {.delay = delay, .forever = true}, true);
	effect->setPosition(cellMiddle);
	return effect;
}
} // namespace

GoodsItem::GoodsItem()
    : cell(loadLayout("bag/goodsItem.xml"))
    , tile(cell->find<Picture>("Image_1"))
    , goodsimg(cell->find<Picture>("Image_2"))
    , goodsColor(cell->find<Picture>("Image_4"))
    , goodNumTxt(cell->find<Label>("Text_num"))
    , goodLv(cell->find<Label>("Text_3"))
    , strengthLv(cell->find<Label>("Text_4"))
    , goodsName(cell->find<Label>("Text_5")) {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, cell);
	clear();
}

// Made at the first need, so plain cells carry no additional node. It lies above the frame and the
// texts.
Node& GoodsItem::extras() {
	if (!extra) {
		extra = make<Node>();
		add(extra, above);
	}
	return *extra;
}

void GoodsItem::clear() {
	if (extra) extra->removeChildren();
	// Without a type, the tap that setInfo installs does nothing.
	typeId = 0;
	goodsNum = 0;
	goodsimg->setVisible(false);
	goodsColor->setVisible(false);
	for (auto& text : {goodNumTxt, goodLv, strengthLv, goodsName}) text->setText("");
}

void GoodsItem::setGoodsInfo(const GoodsVo& item, bool showName) {
	clear();
	const auto& row = item.row();
	setGoodsImg(item.type_id);
	setGoodsColor(item.color);
	setGoodsNum(item.num);
	// Has to be set before showRefined, which measures this text to find room for its badge.
	if (item.upgrade_level > 0) strengthLv->setText(fmt::format("+{}", item.upgrade_level));
	if (item.isEquip() && !item.fashion)
		goodLv->setText(fmt::format("Lv.{}", item.level));
	else if (showName || item.fashion)
		setGoodsName(row.goods_name, item.color);
	showRefined(item.refine_lv);
	showGod(item.god_equip, item.god_type);
}

void GoodsItem::setBaseGoodsInfo(const BaseGoods& goods) {
	clear();
	setGoodsImg(goods.goods_type);
	// The quality, level and lights come from the reward itself, not from an item the player owns,
	// so there is no strengthening to show.
	setGoodsColor(goods.color);
	setGoodsNum(goods.num);
	if (goods.type == GoodsUtils::EQUIP && goods.lv > 0) goodLv->setText(fmt::format("Lv.{}", goods.lv));
	showRefined(goods.refine_lv);
	showGod(goods.god_equip, goods.god_type);
}

void GoodsItem::setEmpty() { showPlace("pet/newres/pet_add.png"); }

void GoodsItem::setOpenLv(int level) {
	showPlace("commonUI/newres/lock.png");
	// The texts lie over it.
	goodsimg->setOpacity(80);
	constexpr float size = 24, apart = 20;
	extras().add(caption(fmt::format("Lv.{}", level), size, cellMiddle + Vec2{0, apart}));
	extras().add(caption("开启", size, cellMiddle - Vec2{0, apart}));
}

void GoodsItem::showPlace(std::string picture) {
	// This leaves typeId at 0, so a place never counts as an item when tapped.
	clear();
	setPicture(std::move(picture));
	goodsColor->setPath("commonUI/frame/color_0.png");
	goodsColor->setVisible(true);
}

void GoodsItem::setClickFun(TouchAction onClick) { UITools::initPanelButton(shared_from_this(), std::move(onClick)); }

void GoodsItem::setInfo(bool shown) {
	if (!shown) return setTouchable(false);
	setClickFun([this] {
		// Type and count are read at the tap, not when the handler is set, so a cell that is
		// filled anew later tells about its new item.
		if (typeId > 0) the<GoodsUseView>().updateReadOnlyView({typeId, static_cast<int>(goodsNum)});
	});
}

void GoodsItem::setGoodsImg(int newTypeId) {
	typeId = newTypeId;
	setPicture(GoodsUtils::pictureOf(typeId));
}

void GoodsItem::setPicture(std::string path) {
	goodsimg->setPath(std::move(path));
	// Undoes the dimming of a locked place when the cell is used again.
	goodsimg->setOpacity(255);
	goodsimg->setVisible(true);
}

void GoodsItem::setGoodsColor(int quality) {
	// Frame 0 belongs to empty places, so qualities 0 to 5 use frames 1 to 6. From 6 up the number
	// is used as it stands: 6 also gives frame 6, and 7 and above give 7.
	goodsColor->setPath(
	    fmt::format("commonUI/frame/color_{}.png", std::clamp(quality > 5 ? quality : quality + 1, 0, 7)));
	goodsColor->setVisible(true);
}

void GoodsItem::setGoodsName(const std::string& text, int quality) {
	goodsName->setText(text);
	goodsName->setColor(ColorUtils::qualityColor(quality));
}

void GoodsItem::setGoodsNum(int64_t count) {
	// The count is kept even when it isn't written, so a tap on a single item still passes on 1.
	goodsNum = count;
	goodNumTxt->setText(count > 1 ? fmt::format("x{}", count) : "");
}

void GoodsItem::setGoodsNumAndNeeds(int64_t have, int64_t need) {
	constexpr int good = Palette::Green, bad = Palette::Red, plain = Palette::White, size = 22;
	constexpr const char* name = "needs";
	// Replaces the label of an earlier call instead of writing over it. As it lies among the
	// extras, showing another item removes it too, so this has to be called after the item is set.
	if (extras().has(name)) extras().find(name)->remove();
	// With 3 of 5 the 3 is red and the rest white; with 5 of 5 both parts are green.
	auto colour = [&](int normal) { return have >= need ? good : normal; };
	auto label = RichLabel::create({.text = ColorUtils::formatRichText(colour(bad), have, size) +
	                                        ColorUtils::formatRichText(colour(plain), fmt::format("/{}", need), size),
	                                .autoExtend = true});
	label->setName(name);
	label->setOutline(2, ColorUtils::getRgbaColor(Palette::Night));
	label->setAnchor({0.5f, 0.5f});
	label->setPosition(cellMiddle.x, -16);
	constexpr float widest = 116;
	// Shrinks a wide label but never enlarges a narrow one: a width of 145 gives 116 / 145 = 0.8.
	// The inner max keeps an empty width from dividing by zero.
	label->setScale(std::min(1.f, widest / std::max(1.f, label->size().width)));
	extras().add(label);
}

// The conditions are independent, so god equipment of type 2 gets both lights, one over the other.
void GoodsItem::showGod(int god_equip, int god_type) {
	if (god_equip > 0) extras().add(light("equip_effect1", "equipeff_0", 16, 0.08));
	if (god_type > 1) extras().add(light("equip_effect3", "eff_edge_effect00_", 8, 0.12));
}

void GoodsItem::showRefined(int level) {
	if (level <= 0) return;
	auto label = caption(fmt::format("精{}", level), 20, {66, 82}, ColorUtils::getRgbaColor(Palette::Orange));
	label->setBold(true);
	// A high strengthening needs the whole line above.
	constexpr float left = 10, line = 24;
	// The strengthening begins at 10 and the badge is centred on 66. A badge 40 wide begins at 46,
	// so a strengthening wider than 36 sends it down from 82 to 58.
	if (left + strengthLv->size().width > label->position().x - label->size().width / 2)
		label->setPosition(label->position().x, label->position().y - line);
	extras().add(label);
}

// Finds the part by its name among the children. If it is already as wanted nothing happens, so a
// running glow isn't started again; create is called only when the part is missing.
void GoodsItem::setPart(const char* name, bool shown, const std::function<Ref<Node>()>& create) {
	bool there = has(name);
	if (there == shown) return;
	if (there) return find(name)->remove();
	auto part = create();
	part->setName(name);
	add(part, above);
}

void GoodsItem::setNewSign(bool shown) { setMark(*this, shown, {.scale = 0.8f}); }

void GoodsItem::setClickSelect(bool chosen) {
	setPart("chosen", chosen, [] {
		auto tick = make<Picture>("commonUI/newres/tip.png");
		tick->setPosition(cellMiddle);
		return tick;
	});
}

void GoodsItem::setGlow(bool glows) {
	setPart("glow", glows, [] { return light("equip_effect2", "equip_effect2_", 12, 0.08); });
}

void GoodsItem::showLoadEff() {
	// A greeting that is still running is broken off and the scale reset, so each one grows from
	// the normal size.
	stopActions();
	setScale(1);
	run(sequence(scaleTo(0.4, 1.15f), scaleTo(0.04, 1)));
}

void GoodsItem::showLoadEff(float angle) {
	// Only the tile and the frame get the turn, and the node itself keeps its angle. rotateTo aims
	// at an absolute angle, so a repeated call with the same one doesn't turn them further.
	for (auto& part : {tile, goodsColor}) {
		part->stopActions();
		part->setScale(1);
		part->run(together(sequence(scaleTo(0.4, 1.15f), scaleTo(0.04, 1)), rotateTo(0.4, angle)));
	}
	// The name keeps off the corner that turns down.
	constexpr float flat = -14, turned = -30;
	// At angle 0 the name goes back to -14; at any other it goes down to -30.
	goodsName->run(moveTo(0.4, {cellMiddle.x, angle == 0 ? flat : turned}));
}

} // namespace mirevale
