#pragma once

#include "base/PopupView.h"
#include "common/RowList.h"

namespace mirevale::guildBoss {

/// What each member has done to the bosses of this floor.
class GuildBossRankView : public PopupView {
public:
	GuildBossRankView();
	void onEnter() override;

private:
	RowList<> rows;
};

} // namespace mirevale::guildBoss
