#pragma once

#include "base/ScreenView.h"
#include "modules/rank/PlayerList.h"

namespace mirevale::worldBoss {

/// Who has struck the world boss how hard, what the places win, and who struck the last blow.
class WorldBossRankView : public ScreenView {
public:
	WorldBossRankView();

	void onEnter() override;

private:
	void showRank();
	/// Shows the player's own place, and when the boss comes again.
	void showStanding();

	rank::PlayerList players;
	/// Whether a ranking has come at all.
	bool known = false;
	/// Whose last blow the player has already seen shine.
	std::string celebrated;
};

} // namespace mirevale::worldBoss
