/*
 * Edits either the guild's notice or the power needed to join, in one pop-up. setInfo() picks the
 * mode and shows the field that belongs to it; confirm() reads that same field, sends the matching
 * request and closes. So setInfo() has to come before the tap on okBtn.
 */
#include "modules/guild/GuildSettingContentView.h"

#include "engine/ui/TextField.h"
#include "language/Texts.h"
#include "modules/guild/GuildController.h"
#include "utils/utils.h"

namespace mirevale::guild {

GuildSettingContentView::GuildSettingContentView()
    : PopupView("guild/guildSettingContent.xml") {
	onTap("okBtn", [this] { confirm(); });
	find<TextField>("powerField")->setPlaceholder(std::string(guild_lang.list("content14_2")[2]));
	find<TextField>("noticeField")->setPlaceholder(std::string(guild_lang.list("content14_1")[2]));
}

void GuildSettingContentView::setInfo(Mode newMode) {
	mode = newMode;
	setText("title", std::string(guild_lang.list(mode == Notice ? "content14_1" : "content14_2")[1]));
	find("noticeField")->setVisible(mode == Notice);
	find("powerField")->setVisible(mode == Condition);
	const auto& guild = the<GuildController>().model.guildVo;
	if (mode == Notice) find<TextField>("noticeField")->setText(guild ? guild->guildNotice : "");
}

void GuildSettingContentView::confirm() {
	auto& controller = the<GuildController>();
	if (mode == Notice) {
		controller.request18014(find<TextField>("noticeField")->text());
	} else {
		// Held in 64 bits and clamped before it is narrowed: 3000000000 becomes 2147483647, and -5
		// becomes 0.
		const int64_t power = toNumber(find<TextField>("powerField")->text());
		controller.request18013(static_cast<int>(std::clamp<int64_t>(power, 0, std::numeric_limits<int32_t>::max())));
	}
	onExit();
}

} // namespace mirevale::guild
