#pragma once

#include "modules/social/treasureShips/EscortGoodsController.h"
#include "modules/social/treasureShips/ShipGrades.h"
#include "ui/AudioManager.h"
#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// Where the player chooses a ship and has it set sail.
class EscortGoodsStartView : public PopupView {
public:
	EscortGoodsStartView()
	    : PopupView("treasureShips/escortView.xml")
	    , shipGrades(find<ShipGrades>("grades")) {
		onTap("startBtn", [this] { start(); });
		shows(the<EscortGoodsController>().state, [this](const SeaVo& now) { shipGrades->show(kind, now); });
	}

	void setInfo(ShipKind newKind) {
		kind = newKind;
		setText("title", kind == GoldShip ? "金币宝船" : "能量宝船");
	}

private:
	void start() {
		auto& state = the<EscortGoodsController>().state;
		if (!state) return;
		const int grade = shipGrades->chosen();
		onExit();
		if (!state->price(grade).isOwned()) return UITools::showLeader(UITools::Diamonds);
		state.order({.message = MessageWriter(62001).write<"cc">(kind, grade),
		             .price = [grade](const SeaVo& now) { return now.price(grade); },
		             .done = [] { the<AudioManager>().playEffect("sounds/ui_card_get.ogg"); }});
	}

	Ref<ShipGrades> shipGrades;
	ShipKind kind = GoldShip;
};

} // namespace mirevale::treasureShips
