#include "modules/guild/guild/BeastController.h"

#include "modules/guild/guild/GuildAttView.h"
#include "modules/guild/guild/GuildController.h"
#include "player/PetController.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::guild {

BeastController::BeastController() {
	follows(the<GuildController>().membership, [this](const Membership& now) {
		if (now.guild) beast.ask();
	});
	const auto mark = [this] { the<Marks>().light("guild_boss_bless2", ownGuild() && beast && beast->blessTime <= 0); };
	follows(beast, [mark](const GuildBossVo&) { mark(); });
	// The time until its next blessing goes on without a word from the server.
	listen(HOME_OPENED, [mark](bool) { mark(); });
	listen(GUILD_LEFT, [this, mark] {
		beast.forget();
		mark();
	});
}

void BeastController::meet() {
	if (beast && beast->join > 0)
		open<GuildAttView>();
	else
		beast.order({.message = MessageWriter(18033), .done = [] { the<PetController>().request50001(); }});
}

} // namespace mirevale::guild
