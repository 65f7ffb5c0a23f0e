#pragma once

#include "modules/guild/guild/GuildTeamResultItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// The guilds' team tournament: who takes part, then who has met whom.
class GuildTeamFightView : public ScreenView {
public:
	GuildTeamFightView();
	void onEnter() override;

private:
	void show(const TeamFightState& state);
	/// Asks anew for the matches when a stage has begun.
	void askSoon();
	void showBracket(const TeamFightState& state);
	/// Celebrates once that the own guild has won everything.
	void honour(const GuildTeamFightVo::Side* champion);

	RowList<> entrants;
	RowList<GuildTeamResultItem> matches;
	/// How many rows the bracket had when it was last brought to the present stage; 0 since the screen opened.
	size_t brought = 0;
	bool honoured = false;
};

} // namespace mirevale::guild
