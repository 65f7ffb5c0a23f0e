#pragma once

#include "ui/ScreenView.h"

namespace mirevale::summoning {

/// The screen on which pets are summoned: who may answer, what it takes, and how many free summons are left today.
class LotteryView : public ScreenView {
public:
	LotteryView();
	void onEnter() override;
	void onExit() override;

private:
	/// Shows prices, charms and free summons as the server told them last.
	void setState();
	/// Somebody else steps into the circle, to be admired.
	void inviteGuest();
};

} // namespace mirevale::summoning
