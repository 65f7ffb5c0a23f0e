#pragma once

#include "modules/guild/guildCave/CaveController.h"

namespace mirevale::guildCave {

/// How much a challenge has hurt the boss, and what it has brought.
class GuildBossResultView : public CavePopup {
public:
	GuildBossResultView();

	void setInfo(const GuildBossFightInfo& newInfo);
	void onEnter() override;

private:
	GuildBossFightInfo info;
};

} // namespace mirevale::guildCave
