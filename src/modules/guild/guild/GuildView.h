#pragma once

#include "modules/guild/guild/GuildBossVo.h"
#include "modules/guild/guild/GuildListView.h"
#include "ui/ScreenView.h"

namespace mirevale::guild {

/// The guild's house: how the guild stands, and the ways to everything that its members do. Who has no guild sees those
/// that one may join.
class GuildView : public ScreenView {
public:
	GuildView();

	/// The button, 1 to 6, that is pressed as soon as the guild's record has come.
	void setInfo(int newIndex);
	void onEnter() override;

private:
	void showList(const std::vector<GuildListVo>& guilds);
	void showGuild(const GuildVo& guild);
	/// Celebrates that the player has a home now.
	void welcome(const GuildVo& guild);
	void showBeast(const GuildBossVo& beast);
	/// The cave opens at a level.
	void showGate();
	void btnHandler(int button);
	void signIn();

	int index = 0;
	/// The guild's level that is shown.
	int level = 0;
	Ref<GuildListView> list;
};

} // namespace mirevale::guild
