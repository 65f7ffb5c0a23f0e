#pragma once

#include "base/BaseController.h"
#include "language/Texts.h"
#include "modules/guild/GuildBossVo.h"

namespace mirevale::guild {

/// Knows the divine beast of the guild, which several screens show, and marks them when it can be blessed.
class BeastController : public Controller<BeastController> {
public:
	BeastController();

	Known<GuildBossVo> beast{18030, guild_lang};
	/// Asks for its help, or shows what that adds.
	void meet();
};

} // namespace mirevale::guild
