#pragma once

#include "base/PopupView.h"
#include "modules/escortGoods/EscortVo.h"

namespace mirevale::escortGoods {

/// What a ship carries and whose it is, with the button that robs it.
class EscortGoodsGrabView : public PopupView {
public:
	EscortGoodsGrabView();

	void setInfo(const ShipVo& newShip);
	/// How strong a ship's owner is.
	void setData(const Key& owner, int level, int power);

private:
	void rob();

	ShipVo ship;
};

} // namespace mirevale::escortGoods
