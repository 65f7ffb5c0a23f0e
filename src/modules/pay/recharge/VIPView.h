#pragma once

#include "modules/pay/recharge/RechargeVo.h"
#include "ui/PopupView.h"

namespace mirevale::recharge {

/// How far the player is as a VIP, and what each level brings, up to the next one.
class VIPView : public PopupView {
public:
	VIPView();
	void onEnter() override;

private:
	void show(const VipState& now);
	/// Shows what a level brings; nothing for one that isn't to be seen.
	void setContent(int newLevel);

	int level = 0;
	/// The player's own when it was shown last; unknown below 0.
	int own = -1;
};

} // namespace mirevale::recharge
