#pragma once

#include "base/PopupView.h"

namespace mirevale::recharge {

/// How far the player is as a VIP, and what each level brings, up to the next one.
class VIPView : public PopupView {
public:
	VIPView();
	void onEnter() override;

private:
	void setVipLevel();
	/// Shows what a level brings; nothing for one that isn't to be seen.
	void setContent(int newLevel);

	int level = 0;
};

} // namespace mirevale::recharge
