#pragma once

#include "modules/guild/guildCave/GuildBossItem.h"
#include "ui/RowList.h"
#include "ui/ScreenView.h"

namespace mirevale::guildCave {

/// The chests that a beaten boss has left; each member may open one.
class GuildBossBoxView : public ScreenView {
public:
	GuildBossBoxView();

	void setInfo(int newBoss);
	void onEnter() override;

private:
	void fill(Node& cell, const GuildBossChestEntry& chest);
	void take(const GuildBossChestEntry& chest);

	int boss = 0;
	Known<std::vector<GuildBossChestEntry>> known;
	RowList<> chests;
	/// The chest that the player has just tapped.
	std::optional<int> tapped;
};

} // namespace mirevale::guildCave
