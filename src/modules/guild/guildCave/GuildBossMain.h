#pragma once

#include "engine/ui/ScrollView.h"
#include "modules/guild/guildCave/GuildBossItem.h"
#include "ui/ScreenView.h"

namespace mirevale::guildCave {

/// The demon cave: a floor that is wider than the screen, with its bosses, of which one is awake.
class GuildBossMain : public ScreenView {
public:
	GuildBossMain();
	void onEnter() override;

private:
	void show(const GuildBossInfo& now);
	void showFloor(const GuildBossInfo& now);
	/// Shows the bosses as they are now; returns whether one has just fallen.
	bool showBosses(const GuildBossInfo& now);
	/// The whole floor is cleared.
	void celebrate();
	void buy();
	/// Brings the boss that is awake into view.
	void revealAwake();

	Ref<ScrollView> floor;
	std::vector<Ref<GuildBossItem>> items;
	/// Whether that is still to be done since the screen opened.
	bool reveal = false;
	/// The boss that was awake when they were shown last.
	GuildBossEntry awake;
};

} // namespace mirevale::guildCave
