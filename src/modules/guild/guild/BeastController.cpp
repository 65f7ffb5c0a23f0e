#include "modules/guild/guild/BeastController.h"

#include "modules/guild/guild/GuildAttView.h"
#include "modules/guild/guild/GuildController.h"
#include "ui/Marks.h"

namespace mirevale::guild {

BeastController::BeastController() {
	follows(the<GuildController>().membership, [this](const Membership& now) {
		if (now.guild) beast.ask();
	});
	follows(beast, [](const GuildBossVo& now) { the<Marks>().light("guild.beast", ownGuild() && now.blessTime <= 0); });
	listen(GUILD_LEFT, [this] {
		beast.forget();
		the<Marks>().putOut("guild.beast");
	});
}

void BeastController::meet() {
	if (beast && beast->join > 0)
		open<GuildAttView>();
	else
		beast.order({.message = MessageWriter(18033)});
}

} // namespace mirevale::guild
