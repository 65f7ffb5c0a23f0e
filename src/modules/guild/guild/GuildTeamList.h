#pragma once

#include "modules/guild/guild/GuildTeamVo.h"
#include "ui/PopupView.h"

namespace mirevale::guild {

/// Who is in the teams of a guild, side by side. In the own one the leaders may take somebody out.
class GuildTeamList : public PopupView {
public:
	/// Which guild's teams: without one, those of the own guild.
	struct Query {
		int type = 0, stage = 0;
		GuildTeamFightVo::Side guild;
	};

	GuildTeamList();

	void setInfo(const Query& newQuery);
	void onEnter() override;

private:
	bool isOwn() const { return !query.guild.guild; }
	void showOwn(const OwnTeams& now);
	void show(const std::string& name, int level, int members, const TeamLists& teams);
	void showPlayer(Node& head, const GuildTeamVo& who, int team);

	Query query;
	Known<OtherTeams> others;
};

} // namespace mirevale::guild
