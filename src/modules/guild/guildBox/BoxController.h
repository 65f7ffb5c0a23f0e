#pragma once

#include "modules/guild/guild/guild_lang.h"
#include "modules/guild/guildBox/GuildBoxInfo.h"
#include "ui/BaseController.h"

namespace mirevale::guildBox {

/// Knows the treasure boxes: those that can be found, the player's own, and those for which friends ask for help.
class BoxController : public BaseController {
public:
	BoxController();

	Known<GuildBoxFindInfo> found{18200, guild::guild_lang, "BoxResult"};
	Known<GuildBoxMyInfo> own{18203, guild::guild_lang, "BoxResult"};
	Known<GuildBoxHelpInfo> asked{18205, guild::guild_lang, "BoxResult"};

	/// Asks for all three.
	void ask();
	/// Asks the guild for help with a box, or takes what is in it.
	void askForHelp(const GuildBoxMyEntry& box);
	void claim(const GuildBoxMyEntry& box);
	/// Helps with somebody's box.
	void help(const GuildBoxHelpEntry& box);
};

} // namespace mirevale::guildBox
