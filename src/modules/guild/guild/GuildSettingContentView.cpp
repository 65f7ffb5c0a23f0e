/*
 * Edits one of two guild settings, the notice or the power needed to join, in a single pop-up.
 * setInfo picks the mode, which decides the title, the field on view and the message that confirm
 * sends. The pop-up closes when the server has answered, and the value in the answer, not the
 * typed one, goes into the own guild's data.
 */
#include "modules/guild/guild/GuildSettingContentView.h"

#include "core/utils.h"
#include "engine/ui/TextField.h"
#include "modules/guild/guild/GuildController.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/tell.h"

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
	const auto* guild = ownGuild();
	// The notice starts from the present text, or empty without a guild; the power field is not
	// filled in here.
	if (mode == Notice) find<TextField>("noticeField")->setText(guild ? guild->guildNotice : "");
}

void GuildSettingContentView::confirm() {
	auto& controller = the<GuildController>();
	if (mode == Notice) {
		controller.membership.order({.message = MessageWriter(18014).write<"s">(find<TextField>("noticeField")->text()),
		                             .done = [this, &controller](MessageReader& answer) {
			                             const auto notice = answer.read<"s">();
			                             onExit();
			                             tell(guild_lang.result(1));
			                             controller.change([&](GuildVo& own) { own.guildNotice = notice; });
		                             }});
	} else {
		const int64_t most = std::numeric_limits<int32_t>::max();
		// The message carries a 32-bit number, so the input is limited in 64 bits first:
		// 3000000000 becomes 2147483647, and -5 becomes 0.
		const int64_t power = std::clamp<int64_t>(toNumber(find<TextField>("powerField")->text()), 0, most);
		controller.membership.order(
		    {.message = MessageWriter(18013).write<"ic">(power, 0), .done = [this, &controller](MessageReader& answer) {
			     const int now = answer.read<"i">();
			     onExit();
			     tell(guild_lang.result(1));
			     controller.change([&](GuildVo& own) { own.guildJoinFightNum = now; });
		     }});
	}
}

} // namespace mirevale::guild
