#pragma once

#include "modules/guild/guild/GuildTeamVo.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/BaseController.h"

namespace mirevale::guild {

/// Knows how the guilds' tournament stands and who is in the own teams, and calls the player when it begins.
class TournamentController : public BaseController {
public:
	TournamentController();

	Known<TeamFightState> state{18040, guild_lang};
	Known<OwnTeams> teams{18043, guild_lang};

	void open();

private:
	/// The call to the next fights.
	void callToFights();
};

} // namespace mirevale::guild
