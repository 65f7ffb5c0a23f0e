#pragma once

#include "modules/social/treasureShips/SeaVo.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::treasureShips {

/// Friends whose ships are being robbed and who can still be helped.
class EscortGoodsFriend : public PopupView {
public:
	EscortGoodsFriend();

private:
	/// Shows those who can still be helped.
	void show(std::vector<RescueVo> now);
	void fill(Node& row, const RescueVo& rescue);

	Known<std::vector<RescueVo>> rescues;
	RowList<> rows;
};

} // namespace mirevale::treasureShips
