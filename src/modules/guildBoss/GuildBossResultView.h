#pragma once

#include "base/PopupView.h"
#include "modules/guildBoss/GuildBossInfo.h"

namespace mirevale::guildBoss {

/// How much a challenge has hurt the boss, and what it has brought.
class GuildBossResultView : public PopupView {
public:
	GuildBossResultView();

	void setInfo(const GuildBossFightInfo& newInfo);
	void onEnter() override;
	/// The cave shows what has become of the boss.
	void onExit() override;

private:
	GuildBossFightInfo info;
};

} // namespace mirevale::guildBoss
