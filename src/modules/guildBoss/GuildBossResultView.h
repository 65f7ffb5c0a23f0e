#pragma once

#include "modules/guildBoss/CaveController.h"

namespace mirevale::guildBoss {

/// How much a challenge has hurt the boss, and what it has brought.
class GuildBossResultView : public CavePopup {
public:
	GuildBossResultView();

	void setInfo(const GuildBossFightInfo& newInfo);
	void onEnter() override;

private:
	GuildBossFightInfo info;
};

} // namespace mirevale::guildBoss
