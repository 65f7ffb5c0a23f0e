/*
 * Shows the guild's joining condition and notice from the membership, and opens
 * GuildSettingContentView in the matching mode to change either.
 */
#include "modules/guild/guild/GuildSettingView.h"

#include "language/Texts.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildSettingContentView.h"

namespace mirevale::guild {

GuildSettingView::GuildSettingView()
    : PopupView("guild/guildSetting.xml") {
	onTap("conditionBtn", [] { open<GuildSettingContentView>(GuildSettingContentView::Condition); });
	onTap("noticeBtn", [] { open<GuildSettingContentView>(GuildSettingContentView::Notice); });
	shows(the<GuildController>().membership, [this](const Membership& now) {
		// Without a guild there is nothing to read, so the texts stay as they are.
		if (!now.guild) return;
		setText("condition", formatText(guild_lang.list("setContent")[4], now.guild->guildJoinFightNum));
		setText("notice", now.guild->guildNotice);
	});
}

} // namespace mirevale::guild
