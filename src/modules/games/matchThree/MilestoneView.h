#pragma once

#include "modules/games/matchThree/MatchThreeVo.h"
#include "pieces/PrizeList.h"
#include "ui/PopupView.h"

namespace mirevale::matchThree {

/// The scores that bring a reward.
class MilestoneView : public PopupView {
public:
	MilestoneView();

private:
	void show(const Milestones& now);

	PrizeList list;
};

} // namespace mirevale::matchThree
