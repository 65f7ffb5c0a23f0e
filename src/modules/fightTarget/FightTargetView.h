#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/fightTarget/FightTargetController.h"

namespace mirevale::fightTarget {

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

} // namespace mirevale::fightTarget
