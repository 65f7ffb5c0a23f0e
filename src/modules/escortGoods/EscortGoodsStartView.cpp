/*
 * Lets the player pick a ship's grade and start its voyage, once the state that holds the costs is
 * known.
 */
#include "modules/escortGoods/EscortGoodsStartView.h"

#include "modules/escortGoods/EscortEvents.h"
#include "modules/escortGoods/EscortGoodsController.h"
#include "modules/role/RoleController.h"

namespace mirevale::escortGoods {

EscortGoodsStartView::EscortGoodsStartView()
    : PopupView("escort/escortView.xml")
    , shipGrades(find<ShipGrades>("grades")) {
	onTap("startBtn", [this] { start(); });
	listen(ESCORT_STATE, [this] { showCost(); });
}

void EscortGoodsStartView::setInfo(ShipKind newKind) {
	kind = newKind;
	setText("title", kind == GoldShip ? "金币宝船" : "能量宝船");
	// Costs that are already known appear at once, and ESCORT_STATE draws them again when newer
	// ones come.
	showCost();
	the<EscortGoodsController>().request62000();
}

void EscortGoodsStartView::showCost() {
	if (const auto& state = the<EscortGoodsController>().model.state) shipGrades->show(kind, *state);
}

void EscortGoodsStartView::start() {
	auto& escort = the<EscortGoodsController>();
	if (!escort.model.state) return;
	const int grade = shipGrades->chosen();
	// Grades count from 1, so grade 3 reads costs[2].
	const int cost = escort.model.state->costs[static_cast<size_t>(grade - 1)];
	// The popup closes whether or not the player can pay; exactly the cost is enough.
	onExit();
	if (role::mainRole()->golds < cost) return UITools::showLeader(UITools::Diamonds);
	escort.request62001(kind, grade);
}

} // namespace mirevale::escortGoods
