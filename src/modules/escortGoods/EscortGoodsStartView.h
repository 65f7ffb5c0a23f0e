#pragma once

#include "base/PopupView.h"
#include "modules/escortGoods/ShipGrades.h"

namespace mirevale::escortGoods {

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

} // namespace mirevale::escortGoods
