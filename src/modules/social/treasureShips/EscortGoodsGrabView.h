#pragma once

#include "modules/social/treasureShips/SeaVo.h"
#include "ui/PopupView.h"

namespace mirevale::treasureShips {

/// What a ship carries and whose it is, with the button that robs it.
class EscortGoodsGrabView : public PopupView {
public:
	EscortGoodsGrabView();

	void setInfo(const ShipVo& newShip);

private:
	void showStrength(int level, int64_t power);
	void rob();

	ShipVo ship;
	/// Of the ship's owner.
	Known<OwnerVo> strength;
};

} // namespace mirevale::treasureShips
