#pragma once

#include "modules/challenges/worldBoss/WorldBossVo.h"
#include "pieces/PlayerList.h"
#include "ui/ScreenView.h"

namespace mirevale::worldBoss {

/// Who has struck the world boss how hard, what the places win, and who struck the last blow.
class WorldBossRankView : public ScreenView {
public:
	WorldBossRankView();

private:
	void showRank(const BossRanking& now);
	/// Shows the player's own place, and when the boss comes again.
	void showStanding(const WorldBossVo& boss);

	Known<BossRanking> ranking;
	PlayerList players;
	/// Whose last blow the player has already seen shine.
	std::string celebrated;
};

} // namespace mirevale::worldBoss
