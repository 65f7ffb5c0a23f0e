#pragma once

#include "base/PopupView.h"
#include "modules/rank/PlayerList.h"

namespace mirevale::guildBoss {

/// What each member has done to the bosses of this floor.
class GuildBossRankView : public PopupView {
public:
	GuildBossRankView();
	void onEnter() override;

private:
	rank::PlayerList players;
};

} // namespace mirevale::guildBoss
