/*
 * Lets a piece of god equipment devour others and shows beforehand what it would become. A change
 * of the chosen pieces goes through setFodder(), which fills the cells, works out the price and
 * asks for a preview; the answer arrives as EQUIP_GOD_EAT_VIEW and is drawn by show(). devour()
 * sends the choice once the player has confirmed, and EQUIP_GOD_EAT then brings the new record,
 * which replaces the piece and empties the choice. setInfo() has to come before onEnter(), which
 * draws the piece.
 */
#include "modules/equip/EquipGodEatView.h"

#include "common/Alert.h"
#include "common/tell.h"
#include "config/Equipment.h"
#include "engine/ui/LoadingBar.h"
#include "modules/bag/BagController.h"
#include "modules/equip/EquipController.h"
#include "modules/equip/EquipFigure.h"
#include "modules/equip/godTexts.h"
#include "modules/equipFire/EquipFireSelectView.h"
#include "modules/equipFire/EquipFireUtils.h"
#include "modules/equipFire/flames.h"
#include "modules/role/RoleEvents.h"
#include "utils/utils.h"

namespace mirevale::equip {

EquipGodEatView::EquipGodEatView()
    : ScreenView("equip/godEat.xml") {
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<bag::GoodsItem>(fmt::format("place{}", i + 1));
		cells[i]->setClickFun([this] { choose(); });
	}
	// All candidates are handed over; setFodder() keeps the first six in their sorted order.
	onTap("autoBtn", [this] { setFodder(candidates()); });
	onTap("eatBtn", [this] { devour(); });
	listen(EQUIP_GOD_EAT_VIEW, [this](const bag::GoodsVo& record) {
		// A preview that arrives after the choice was emptied is dropped, or it would show growth
		// with nothing to devour.
		if (isShown() && record.key == piece.key && !fodder.empty()) show(record);
	});
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(*find<Label>("price"), price); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int) {
		// The answer that told of a meal may have been lost, and what was chosen sold.
		const auto& bag = bag::BagController::getInstance();
		const auto* now = isShown() ? bag.model.find(piece.key) : nullptr;
		if (!now) return;
		const bool gone = std::erase_if(fodder, [&](const bag::GoodsVo& each) { return !bag.holds(each); }) > 0;
		// Without a change of level, experience or choice it stops here, which also spares another
		// request for a preview.
		if (!gone && std::tie(now->god_lv, now->god_exp) == std::tie(piece.god_lv, piece.god_exp)) return;
		piece = *now;
		setFodder(std::move(fodder));
	});
	listen(EQUIP_GOD_EAT, [this](const bag::GoodsVo& record) {
		if (!isShown() || record.key != piece.key) return;
		// Has to be compared before the new record replaces the piece.
		const bool newLevel = record.god_lv > piece.god_lv;
		std::vector<EquipFigure::Gift> eaten;
		// The pictures are gathered first, because setFodder({}) empties the cells.
		for (size_t i = 0; i < fodder.size(); ++i) eaten.push_back({cells[i]->picture(), cells[i]});
		piece = record;
		setFodder({});
		equipFire::burn(*find("rolling"));
		find<EquipFigure>("item")->give(eaten, newLevel);
	});
}

void EquipGodEatView::setInfo(const bag::GoodsVo& newPiece) { piece = newPiece; }

void EquipGodEatView::onEnter() {
	ScreenView::onEnter();
	setFodder({});
	equipFire::turn(*find("rolling"));
}

void EquipGodEatView::onExit() {
	find("rolling")->stopActions();
	ScreenView::onExit();
}

void EquipGodEatView::show(const bag::GoodsVo& record) {
	constexpr int highest = 15;
	// At level 14 the entry for 15 is read, and at 15 the same one again, so the table is not
	// asked for a level 16.
	int need = Config::GodEquipProp[std::min(record.god_lv + 1, highest)].experience(record.level);
	bool rises = record.god_lv != piece.god_lv;
	find<EquipFigure>("item")->setPiece(&record);
	setText("gods", godProperties(record));
	setText("level", rises ? fmt::format("神器等级 Lv.{} -> Lv.{}", piece.god_lv, record.god_lv)
	                       : fmt::format("神器等级 Lv.{}", record.god_lv));
	setText("exp", fmt::format("经验：{}/{}", record.god_exp, need));
	find<LoadingBar>("next")->setPercent(percentOf(record.god_exp, need));
	// The need is that of the record's level, so the piece's own experience fits this bar only
	// while both levels are the same.
	find<LoadingBar>("now")->setPercent(rises ? 0 : percentOf(piece.god_exp, need));
}

void EquipGodEatView::setFodder(std::vector<bag::GoodsVo> pieces) {
	fodder = std::move(pieces);
	fodder.resize(std::min(fodder.size(), places));
	for (size_t i = 0; i < places; ++i) cells[i]->setGoodsInfo(i < fodder.size() ? &fodder[i] : nullptr);
	find("hint")->setVisible(fodder.empty());
	price = 0;
	if (!fodder.empty()) {
		constexpr int coinsForOne = 20'000;
		// The piece's own experience is paid for too: with 5 of its own and two pieces worth 10
		// each, the price is 25 * 20,000 = 500,000.
		price = piece.god_exp;
		for (const auto& each : fodder) price += godExperience(each);
		price *= coinsForOne;
		EquipController::getInstance().request16016(piece, fodder);
	}
	showPrice(*find<Label>("price"), price);
	show(piece);
}

std::vector<bag::GoodsVo> EquipGodEatView::candidates() const {
	auto pieces = equipFire::EquipFireUtils::getBagEquip(true, piece.key);
	equipFire::EquipFireUtils::sortFireEquip(pieces, true);
	return pieces;
}

void EquipGodEatView::choose() {
	open<equipFire::EquipFireSelectView>(equipFire::EquipSelection{
	    .candidates = candidates(),
	    .selected = fodder,
	    .most = places,
	    .chosen = [this](std::vector<bag::GoodsVo> chosen) { setFodder(std::move(chosen)); },
	    .piece = piece,
	});
}

void EquipGodEatView::devour() {
	if (fodder.empty()) return refuse("请先放入神器");
	// The choice is copied when the button is pressed, so a later change of the fodder does not
	// alter what the player confirms.
	Alert::getInstance().showAlert({.content = "确认吞噬吗？", .confirm = [this, chosen = fodder] {
		                                EquipController::getInstance().request16015(piece, chosen);
	                                }});
}

} // namespace mirevale::equip
