#pragma once

#include "base/ScreenView.h"
#include "common/RowList.h"
#include "modules/guild/GuildTeamResultItem.h"

namespace mirevale::guild {

/// The guilds' team tournament: who takes part, then who has met whom.
class GuildTeamFightView : public ScreenView {
public:
	GuildTeamFightView();
	void onEnter() override;

private:
	void refresh();
	void showBracket(const TeamFightState& state);

	RowList<> entrants;
	RowList<GuildTeamResultItem> matches;
	/// Whether the bracket has been brought to the present stage since the screen opened.
	bool scrolled = false;
};

} // namespace mirevale::guild
