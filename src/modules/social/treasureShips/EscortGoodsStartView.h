#pragma once

#include "modules/social/treasureShips/ShipGrades.h"
#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// Where the player chooses a ship and has it set sail.
class EscortGoodsStartView : public PopupView {
public:
	EscortGoodsStartView();

	void setInfo(ShipKind newKind);

private:
	void start();

	Ref<ShipGrades> shipGrades;
	ShipKind kind = GoldShip;
};

} // namespace mirevale::treasureShips
