/*
 * Lets the player choose whether to stay on a cleared floor or go on to the next. A tap only sends
 * the choice with request 18101; the text changes when GUILD_BOSS_RESET_UPDATE brings the setting
 * back.
 */
#include "modules/guildBoss/GuildBossResetView.h"

#include "modules/guild/GuildController.h"

namespace mirevale::guildBoss {

GuildBossResetView::GuildBossResetView()
    : PopupView("guildBoss/guildBossResetView.xml") {
	constexpr int stay = 0, goOn = 1;
	onTap("stayBtn", [] { the<guild::GuildController>().request18101(stay); });
	onTap("nextBtn", [] { the<guild::GuildController>().request18101(goOn); });
	listen(GuildEventType::GUILD_BOSS_RESET_UPDATE, [this](int set) {
		if (isShown()) updateSet(set);
	});
}

void GuildBossResetView::onEnter() {
	PopupView::onEnter();
	const auto& info = the<guild::GuildController>().model.guildBossInfo;
	// Until the info is there, the text reads as for 0, staying.
	updateSet(info ? info->set : 0);
}

void GuildBossResetView::updateSet(int set) {
	setText("set", set == 0 ? "当前设置：通关后留在本层" : "当前设置：通关后挑战下一层");
}

} // namespace mirevale::guildBoss
