#pragma once

#include "modules/guild/guild/GuildBossVo.h"
#include "modules/guild/guild/guild_lang.h"
#include "ui/BaseController.h"

namespace mirevale::guild {

/// Knows the divine beast of the guild, which several screens show, and marks them when it can be blessed.
class BeastController : public BaseController {
public:
	BeastController();

	Known<GuildBossVo> beast{18030, guild_lang};
	/// Asks for its help, or shows what that adds.
	void meet();
};

} // namespace mirevale::guild
