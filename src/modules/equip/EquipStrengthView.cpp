/*
 * Strengthens a piece and shows what its next level takes. onEnter() asks for that need, and
 * EQUIP_STRENGTH_NEED hands it to showNeed(), which compares it with the stones counted here and
 * the coins of the role. EQUIP_STRENGTH brings the stronger record, and update() redraws the piece
 * from it. Updates of coins and goods run the comparison again.
 */
#include "modules/equip/EquipStrengthView.h"

#include "common/showCost.h"
#include "engine/ui/ScrollView.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/equip/EquipController.h"
#include "modules/role/RoleEvents.h"
#include "modules/role/ownCoins.h"

namespace mirevale::equip {

EquipStrengthView::EquipStrengthView()
    : ScreenView("equip/strength.xml")
    , figure(find<EquipFigure>("piece"))
    , info(find<bag::GoodsInfo>("info")) {
	onTap("strengthBtn", [this] { EquipController::getInstance().request16020(piece); });
	listen(EQUIP_STRENGTH_NEED, [this](const StrengthNeed& next) {
		need = next;
		showNeed();
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showNeed(); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (!isShown()) return;
		if (location == LOCATION_BAG) stones = bag::BagUtils::getBagGoodsNumByTypeId(bag::BagUtils::STRENGTH_STONE);
		// The answer that told of a new level may have been lost.
		const auto* now = bag::BagController::getInstance().model.find(piece.key);
		// With the level unchanged, only the stones may differ, so redrawing the costs is enough.
		if (!now || now->upgrade_level == piece.upgrade_level) return showNeed();
		piece = *now;
		update();
		// The need at hand belongs to the former level, so it is asked for anew.
		EquipController::getInstance().request16021(piece);
	});
	listen(EQUIP_STRENGTH, [this](const bag::GoodsVo& stronger, int left) {
		if (!isShown() || stronger.key != piece.key) return;
		constexpr int levelsOfARank = 10;
		// Whole division tells the ranks apart: from 9 to 10 goes from 0 to 1 and is a new rank,
		// from 10 to 11 stays at 1. It has to precede the assignment of the new record.
		const bool newRank = stronger.upgrade_level / levelsOfARank > piece.upgrade_level / levelsOfARank;
		piece = stronger;
		stones = left;
		update();
		figure->give({{"icon/goods/61001.png", find("stone")}}, newRank);
	});
}

void EquipStrengthView::setInfo(const bag::GoodsVo& newPiece) { piece = newPiece; }

void EquipStrengthView::onEnter() {
	ScreenView::onEnter();
	stones = bag::BagUtils::getBagGoodsNumByTypeId(bag::BagUtils::STRENGTH_STONE);
	for (auto name : {"add", "stones", "coins"}) setText(name, "");
	find("next")->setVisible(true);
	find("complete")->setVisible(false);
	// Otherwise a coin update that comes before the answer would show the costs of the piece seen
	// last.
	need.reset();
	update();
	EquipController::getInstance().request16021(piece);
}

void EquipStrengthView::update() {
	figure->setPiece(&piece);
	setText("levelNow", fmt::format("+{}", piece.upgrade_level));
	setText("levelNext", fmt::format("+{}", piece.upgrade_level + 1));
	bag::showIn(*find<ScrollView>("view"), *info, piece);
}

void EquipStrengthView::showNeed() {
	// Coin updates can come before the need is known; the labels then stay blank.
	if (!isShown() || !need) return;
	// Nothing more can be gained at the highest level.
	const bool complete = need->add == 0;
	find("next")->setVisible(!complete);
	find("complete")->setVisible(complete);
	find<Button>("strengthBtn")->setBright(!complete);
	const int64_t coins = role::ownCoins();
	setText("add", formatText(goodsInfo_lang["strength2"], std::to_string(need->add) + "%"));
	showCost(*find<Label>("stones"), formatText(goodsInfo_lang["strength3"], need->stoneNum, stones),
	         stones >= need->stoneNum);
	showCost(*find<Label>("coins"), formatText(goodsInfo_lang["strength4"], need->coins, coins), coins >= need->coins);
}

} // namespace mirevale::equip
