#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"

namespace mirevale::guild {

/// The teams with which the guild enters the tournament; a tap on one joins it.
class GuildTeamJoinView : public ScreenView {
public:
	GuildTeamJoinView();
	void onEnter() override;

private:
	void refresh();

	RowList<> teams;
};

} // namespace mirevale::guild
