#pragma once

#include "modules/guild/guildCave/CaveController.h"

namespace mirevale::guildCave {

/// Decides whether the guild stays on a floor that it has cleared.
class GuildBossResetView : public CavePopup {
public:
	GuildBossResetView();

private:
	void order(int set);
};

} // namespace mirevale::guildCave
