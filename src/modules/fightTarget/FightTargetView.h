#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"
#include "modules/fightTarget/FightTargetController.h"

namespace mirevale::fightTarget {

/// Compares the player's fight power with the target and tells what reaching it brings.
class FightTargetView : public PopupView {
public:
	FightTargetView();
	void onEnter() override;

private:
	void update(const TargetVo& target);
	/// The prizes fly into the bag.
	void deliver();

	RowList<> cells;
	bool reached = false;
};

} // namespace mirevale::fightTarget
