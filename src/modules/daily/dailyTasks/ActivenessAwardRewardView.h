#pragma once

#include "player/BaseGoods.h"
#include "ui/BaseView.h"

namespace mirevale::dailyTasks {

/// Up to three things that were just won: they rise in the middle of the screen, stay a moment and fade. Nothing waits
/// for it.
class ActivenessAwardRewardView : public BaseView {
public:
	ActivenessAwardRewardView();
	void setInfo(const std::vector<BaseGoods>& goods);
	void onEnter() override;
};

/// Shows what was won; nothing when that is nothing.
void showReward(const std::vector<BaseGoods>& goods);

} // namespace mirevale::dailyTasks
