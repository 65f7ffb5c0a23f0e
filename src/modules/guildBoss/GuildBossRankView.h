#pragma once

#include "modules/guildBoss/CaveController.h"
#include "modules/rank/PlayerList.h"

namespace mirevale::guildBoss {

/// What each member has done to the bosses of this floor.
class GuildBossRankView : public CavePopup {
public:
	GuildBossRankView();

private:
	void show(std::vector<GuildBossRankEntry> rows);

	Known<std::vector<GuildBossRankEntry>> known;
	rank::PlayerList players;
};

} // namespace mirevale::guildBoss
