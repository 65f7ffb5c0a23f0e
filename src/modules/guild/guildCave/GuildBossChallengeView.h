#pragma once

#include "modules/guild/guildCave/CaveController.h"

namespace mirevale::guildCave {

/// The boss that is awake, and what there is for striking it and for beating it.
class GuildBossChallengeView : public CavePopup {
public:
	GuildBossChallengeView();

	void setInfo(int newBoss);

private:
	void show(const GuildBossInfo& now);
	void challenge();

	int boss = 0;
};

} // namespace mirevale::guildCave
