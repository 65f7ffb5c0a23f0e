#pragma once

#include "modules/guildBoss/CaveController.h"

namespace mirevale::guildBoss {

/// Decides whether the guild stays on a floor that it has cleared.
class GuildBossResetView : public CavePopup {
public:
	GuildBossResetView();

private:
	void order(int set);
};

} // namespace mirevale::guildBoss
