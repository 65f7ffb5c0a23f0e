#pragma once

#include "modules/daily/powerTarget/FightTargetController.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::powerTarget {

/// Compares the player's fight power with the target and tells what reaching it brings.
class FightTargetView : public PopupView {
public:
	FightTargetView();

private:
	void show(const TargetVo& target);
	void claim();
	void giveUp();

	RowList<> cells;
};

} // namespace mirevale::powerTarget
