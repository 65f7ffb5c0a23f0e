#include "modules/social/treasureShips/EscortGoodsStartView.h"

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "ui/AudioManager.h"

namespace mirevale::treasureShips {

EscortGoodsStartView::EscortGoodsStartView()
    : PopupView("treasureShips/escortView.xml")
    , shipGrades(find<ShipGrades>("grades")) {
	onTap("startBtn", [this] { start(); });
	shows(the<EscortGoodsController>().state, [this](const EscortVo& now) { shipGrades->show(kind, now); });
}

void EscortGoodsStartView::setInfo(ShipKind newKind) {
	kind = newKind;
	setText("title", kind == GoldShip ? "金币宝船" : "能量宝船");
}

void EscortGoodsStartView::start() {
	auto& state = the<EscortGoodsController>().state;
	if (!state) return;
	const int grade = shipGrades->chosen();
	onExit();
	if (!state->price(grade).isOwned()) return UITools::showLeader(UITools::Diamonds);
	state.order({.message = MessageWriter(62001).write<"cc">(kind, grade),
	             .price = [grade](const EscortVo& now) { return now.price(grade); },
	             .done = [] { the<AudioManager>().playEffect("sounds/ui_card_get.ogg"); }});
}

} // namespace mirevale::treasureShips
