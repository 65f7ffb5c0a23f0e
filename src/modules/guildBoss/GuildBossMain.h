#pragma once

#include "base/ScreenView.h"
#include "engine/ui/ScrollView.h"
#include "modules/guildBoss/GuildBossItem.h"

namespace mirevale::guildBoss {

/// The demon cave: a floor that is wider than the screen, with its bosses, of which one is awake.
class GuildBossMain : public ScreenView {
public:
	GuildBossMain();
	void onEnter() override;

private:
	void refresh();
	/// Shows the bosses as they are now; returns whether one has just fallen.
	bool showBosses();
	/// The whole floor is cleared.
	void celebrate();
	void showTimes();
	void buy();
	/// Brings the boss that is awake into view.
	void revealAwake();

	Ref<ScrollView> floor;
	std::vector<Ref<GuildBossItem>> items;
	/// Whether that is still to be done since the screen opened.
	bool reveal = false;
	/// The boss that was awake when they were shown last, or 0.
	int awakeId = 0;
};

} // namespace mirevale::guildBoss
