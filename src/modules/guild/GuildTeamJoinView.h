#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/guild/GuildTeamVo.h"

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
