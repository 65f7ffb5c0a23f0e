#pragma once

#include "base/PopupView.h"
#include "modules/bag/PrizeList.h"

namespace mirevale::sanxiao {

/// The scores of the week that bring a reward.
class MilestoneView : public PopupView {
public:
	MilestoneView();

	void onEnter() override;

private:
	void refresh();

	bag::PrizeList list;
};

} // namespace mirevale::sanxiao
