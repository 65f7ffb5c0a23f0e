/*
 * Shows the refinement level of a piece with what the next level adds and takes, and sends the
 * refinement. onEnter() asks for the need if the Sacred table has a next level, and showNeed()
 * draws the answer and keeps it, so that a bag update can renew the count of owned material.
 * EQUIP_SACRED_INFO brings the refined record, from which update() redraws the piece.
 */
#include "modules/equip/RefineView.h"

#include "common/showCost.h"
#include "config/Equipment.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsItem.h"
#include "modules/equip/EquipController.h"
#include "modules/equip/EquipFigure.h"

namespace mirevale::equip {

RefineView::RefineView()
    : PopupView("equip/refine.xml") {
	onTap("refineBtn", [this] { EquipController::getInstance().request16082(piece.key.id); });
	listen(EQUIP_SACRED_REFINE, [this](const RefineNeed& need) {
		if (isShown()) showNeed(need);
	});
	// The stones that are left come after the next price.
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		// Passes a copy, since showNeed() may call update(), which resets known and would leave a
		// reference into it dangling.
		if (isShown() && known) showNeed(RefineNeed(*known));
	});
	listen(EQUIP_SACRED_INFO, [this](const bag::GoodsVo& refined) {
		if (!isShown() || refined.key != piece.key) return;
		piece = refined;
		update();
		auto stone = find<bag::GoodsItem>("material");
		find<EquipFigure>("item")->give({{stone->picture(), stone}}, true);
	});
}

void RefineView::setInfo(const bag::GoodsVo& newPiece) { piece = newPiece; }

void RefineView::onEnter() {
	PopupView::onEnter();
	find("price")->setVisible(false);
	update();
	// At the last level the table has no further entry, so nothing is asked.
	if (Config::Sacred.find(piece.refine_lv + 1)) EquipController::getInstance().request16081(piece.key.id);
}

void RefineView::update() {
	// The need of an earlier level must not be drawn by the next bag update.
	known.reset();
	find<EquipFigure>("item")->setPiece(&piece);
	bool complete = !Config::Sacred.find(piece.refine_lv + 1);
	for (auto name : {"next", "refineBtn", "material", "count"}) find(name)->setVisible(!complete);
	find("complete")->setVisible(complete);
	// Level 0 adds nothing and is not looked up in the table.
	showLevel("now", piece.refine_lv, piece.refine_lv > 0 ? Config::Sacred[piece.refine_lv].addition : 0);
	if (complete) find("price")->setVisible(false);
}

void RefineView::showLevel(const char* side, int level, int addition) {
	auto node = find(side);
	node->find<Label>("star")->setText(std::to_string(level));
	node->find<Label>("level")->setText(formatText(bag_lang["refineContent1"], level));
	node->find<Label>("addition")->setText(formatText(bag_lang["refineContent2"], addition));
}

void RefineView::showNeed(const RefineNeed& need) {
	// The level in the answer wins over the one held here. update() clears known, so the need is
	// stored only after this.
	if (need.frontLv != piece.refine_lv) {
		piece.refine_lv = need.frontLv;
		update();
	}
	known = need;
	showLevel("now", need.frontLv, need.frontAddtion);
	showLevel("next", need.nextLv, need.nextAddtion);
	// Hidden first, so that a need without money does not leave the former price standing.
	find("price")->setVisible(false);
	constexpr int coins = 1000, diamonds = 1001;
	for (auto [type, count] : need.consumeItems) {
		// Money goes to the price line, other items to the material cell with its count: 2 owned
		// of 3 needed reads "2/3".
		if (type == coins || type == diamonds) {
			setText("price", formatText(bag_lang["refineContent3"], Config::Goods[type].goods_name, count));
			find("price")->setVisible(true);
			continue;
		}
		auto material = find<bag::GoodsItem>("material");
		material->setBaseGoodsInfo({type, 1});
		material->setGoodsName(Config::Goods[type].goods_name, Config::Goods[type].color);
		int64_t owned = bag::BagUtils::getBagGoodsNumByTypeId(type);
		constexpr int green = 2;
		showCost(*find<Label>("count"), fmt::format("{}/{}", owned, count), owned >= count, green);
	}
}

} // namespace mirevale::equip
