#pragma once

#include "modules/guild/guildCave/CaveController.h"
#include "pieces/PlayerList.h"

namespace mirevale::guildCave {

/// What each member has done to the bosses of this floor.
class GuildBossRankView : public CavePopup {
public:
	GuildBossRankView();

private:
	void show(std::vector<GuildBossRankEntry> rows);

	Known<std::vector<GuildBossRankEntry>> known;
	PlayerList players;
};

} // namespace mirevale::guildCave
