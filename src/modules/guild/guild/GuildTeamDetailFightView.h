#pragma once

#include "modules/guild/guild/GuildTeamResultItem.h"
#include "ui/PopupView.h"
#include "ui/RowList.h"

namespace mirevale::guild {

/// The duels of somebody in the match that is played; each can be looked at.
class GuildTeamDetailFightView : public PopupView {
public:
	GuildTeamDetailFightView();

	void setInfo(const GuildTeamInfoVo& newWho);
	void onEnter() override;

private:
	void watch(const RoleDuel& duel);

	GuildTeamInfoVo who;
	Known<std::vector<RoleDuel>> duels;
	RowList<GuildTeamResultItem> rows;
};

} // namespace mirevale::guild
