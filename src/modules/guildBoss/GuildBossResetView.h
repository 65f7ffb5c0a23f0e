#pragma once

#include "base/PopupView.h"

namespace mirevale::guildBoss {

/// Decides whether the guild stays on a floor that it has cleared.
class GuildBossResetView : public PopupView {
public:
	GuildBossResetView();
	void onEnter() override;

private:
	void updateSet(int set);
};

} // namespace mirevale::guildBoss
