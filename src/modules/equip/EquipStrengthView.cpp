#include "modules/equip/EquipStrengthView.h"

#include "common/showCost.h"
#include "engine/ui/ScrollView.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/equip/EquipController.h"
#include "modules/role/ownCoins.h"

namespace mirevale::equip {

EquipStrengthView::EquipStrengthView()
    : ScreenView("equip/strength.xml")
    , info(find<bag::GoodsInfo>("info")) {
	onTap("strengthBtn", [this] { EquipController::getInstance().request16020(piece.id); });
	listen(EQUIP_STRENGTH_NEED, [this](const StrengthNeed& need) {
		const int64_t coins = role::ownCoins();
		setText("add", formatText(goodsInfo_lang["strength2"], std::to_string(need.add) + "%"));
		showCost(*find<Label>("stones"), formatText(goodsInfo_lang["strength3"], need.stoneNum, stones),
		         stones >= need.stoneNum);
		showCost(*find<Label>("coins"), formatText(goodsInfo_lang["strength4"], need.coins, coins),
		         coins >= need.coins);
	});
	listen(EQUIP_STRENGTH, [this](const bag::GoodsVo& stronger, int left) {
		if (!isShown() || stronger.id != piece.id) return;
		piece = stronger;
		stones = left;
		update();
		info->goodsimg().showLoadEff();
	});
}

void EquipStrengthView::setInfo(const bag::GoodsVo& newPiece) { piece = newPiece; }

void EquipStrengthView::onEnter() {
	ScreenView::onEnter();
	stones = bag::BagUtils::getBagGoodsNumByTypeId(bag::BagUtils::STRENGTH_STONE);
	for (auto name : {"add", "stones", "coins"}) setText(name, "");
	update();
}

void EquipStrengthView::update() {
	info->setGoodsInfo(&piece);
	constexpr float margin = 20;
	auto view = find<ScrollView>("view");
	view->setInnerSize({view->size().width, info->size().height + 2 * margin});
	info->setPosition(margin, view->innerSize().height - margin);
	view->scrollToStart();
	EquipController::getInstance().request16021(piece);
}

} // namespace mirevale::equip
