#pragma once

#include "modules/contests/pointsContest/RivalVo.h"
#include "pieces/PrizeList.h"
#include "ui/PopupView.h"

namespace mirevale::pointsContest {

/// What victories in the points contest bring.
class WinPrizesView : public PopupView {
public:
	WinPrizesView();

private:
	void show(const WinPrizes& now);

	PrizeList list;
};

} // namespace mirevale::pointsContest
