#include "modules/items/equip/EquipWashView.h"

#include "config/Equipment.h"
#include "modules/items/equip/EquipWashView2.h"
#include "pieces/EquipFigure.h"
#include "pieces/goodsInfo_lang.h"
#include "player/BagController.h"
#include "player/GoodsUtils.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale::equip {

EquipWashView::EquipWashView()
    : WashView("equip/wash.xml", Once, 1) {
	onTap("backBtn", [this] { leave(); });
	onTap("onceBtn", [this] {
		if (mayWash()) showButtons(true);
	});
	onTap("fiveBtn", [this] {
		if (mayWash()) unlessHigher(lostByLeaving, [this] { open<EquipWashView2>(piece); });
	});
	onTap("washBtn", [this] { wash(); });
	onTap("keepBtn", [this] { keep(1); });
	onTap("cancelBtn", [this] { showButtons(false); });
}

void EquipWashView::openFor(const GoodsVo& piece) {
	if (piece.level < Config::washingLevel)
		return refuse(fmt::format("{}级以及以上装备才可洗练", Config::washingLevel));
	open<EquipWashView>(piece);
}

void EquipWashView::onEnter() {
	// On the way back from five results the piece may have changed.
	if (const auto* now = owned().find(piece.key)) piece = GoodsVo(*now);
	WashView::onEnter();
	showButtons(false);
}

void EquipWashView::showPiece() {
	find<EquipFigure>("item")->setPiece(&piece);
	auto name = find<Label>("name");
	std::string plus = piece.upgrade_level > 0 ? fmt::format(" +{}", piece.upgrade_level) : "";
	name->setText(formatText(goodsInfo_lang["content1"], fmt::format("Lv.{}", piece.level), piece.name) + plus);
	name->setColor(ColorUtils::qualityColor(piece.color));
	setText("score", formatText(goodsInfo_lang["content4"], piece.fight_num));
	std::string main;
	if (auto found = piece.prop_array.find(GoodsVo::Main); found != piece.prop_array.end())
		for (const auto& line : found->second)
			main += fmt::format("{}{} +{}", main.empty() ? "" : "   ", GoodsUtils::GoodsPropArr[line.id], line.value);
	setText("main", main);
}

void EquipWashView::celebrate() { find<EquipFigure>("item")->give({{"bag/res/green_up.png", find("compare")}}); }

void EquipWashView::showButtons(bool washing) {
	for (auto name : {"onceBtn", "fiveBtn"}) find(name)->setVisible(!washing);
	for (auto name : {"washBtn", "keepBtn", "cancelBtn"}) find(name)->setVisible(washing);
}

} // namespace mirevale::equip
