/*
 * Shows the guild's joining condition and its notice, with a button for each that opens the editor
 * in the matching mode. It draws from the model on opening and again on GUILD_SETTING or
 * GUILD_VIEW, so an edit appears here once the model holds it and an event follows.
 */
#include "modules/guild/GuildSettingView.h"

#include "language/Texts.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/GuildSettingContentView.h"

namespace mirevale::guild {

GuildSettingView::GuildSettingView()
    : PopupView("guild/guildSetting.xml") {
	onTap("conditionBtn", [] { open<GuildSettingContentView>(GuildSettingContentView::Condition); });
	onTap("noticeBtn", [] { open<GuildSettingContentView>(GuildSettingContentView::Notice); });
	for (auto& event : {&GuildEventType::GUILD_SETTING, &GuildEventType::GUILD_VIEW})
		listen(*event, [this] { refresh(); });
}

void GuildSettingView::onEnter() {
	PopupView::onEnter();
	refresh();
}

void GuildSettingView::refresh() {
	const auto& guild = the<GuildController>().model.guildVo;
	// Without a guild the former texts stay as they are.
	if (!guild) return;
	setText("condition", formatText(guild_lang.list("setContent")[4], guild->guildJoinFightNum));
	setText("notice", guild->guildNotice);
}

} // namespace mirevale::guild
