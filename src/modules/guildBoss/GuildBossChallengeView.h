#pragma once

#include "base/PopupView.h"

namespace mirevale::guildBoss {

/// The boss that is awake, and what there is for striking it and for beating it.
class GuildBossChallengeView : public PopupView {
public:
	GuildBossChallengeView();

	void setInfo(int newBoss);
	void onEnter() override;

private:
	void refresh();
	void challenge();

	int boss = 0;
};

} // namespace mirevale::guildBoss
