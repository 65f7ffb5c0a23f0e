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

	rank::PlayerList players;
};

} // namespace mirevale::worldBoss
