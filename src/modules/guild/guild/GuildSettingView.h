/*
 * Builds the settings pop-up in the class itself: two buttons open the editor, each with its mode,
 * and a watch on the membership writes both texts.
 */
#pragma once

#include "language/formatText.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/GuildSettingContentView.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/PopupView.h"

namespace mirevale::guild {

/// The guild's notice and what it takes to join, which the leaders may change.
class GuildSettingView : public PopupView {
public:
	GuildSettingView()
	    : PopupView("guild/guildSetting.xml") {
		onTap("conditionBtn", [] { open<GuildSettingContentView>(GuildSettingContentView::Condition); });
		onTap("noticeBtn", [] { open<GuildSettingContentView>(GuildSettingContentView::Notice); });
		shows(the<GuildController>().membership, [this](const Membership& now) {
			// The guild is tested before it is dereferenced below; a membership without one leaves
			// both texts untouched.
			if (!now.guild) return;
			setText("condition", formatText(guild_lang.list("setContent")[4], now.guild->guildJoinFightNum));
			setText("notice", now.guild->guildNotice);
		});
	}
};

} // namespace mirevale::guild
