#pragma once

#include "modules/guild/guild/GuildTeamVo.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// The teams with which the guild enters the tournament; a tap on one joins it.
class GuildTeamJoinView : public ScreenView {
public:
	GuildTeamJoinView();

private:
	void showTime(const TeamFightState& state);
	void show(const OwnTeams& now);

	RowList<> teams;
};

} // namespace mirevale::guild
