#pragma once

#include "base/PopupView.h"
#include "modules/bag/PrizeList.h"
#include "modules/sanxiao/SanXiaoVo.h"

namespace mirevale::sanxiao {

/// The scores that bring a reward.
class MilestoneView : public PopupView {
public:
	MilestoneView();

private:
	void show(const Milestones& now);

	bag::PrizeList list;
};

} // namespace mirevale::sanxiao
