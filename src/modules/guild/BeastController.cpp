/*
 * Asks for the beast whenever the membership shows a guild, and derives the blessing mark from
 * each answer. Leaving the guild drops both.
 */
#include "modules/guild/BeastController.h"

#include "common/Marks.h"
#include "modules/guild/GuildAttView.h"
#include "modules/guild/GuildController.h"
#include "modules/pet/PetController.h"

namespace mirevale::guild {

BeastController::BeastController() {
	follows(the<GuildController>().membership, [this](const Membership& now) {
		if (now.guild) beast.ask();
	});
	follows(beast, [](const GuildBossVo& now) {
		// A blessing is free once blessTime is down to 0, but only for somebody in a guild.
		const bool canBless = ownGuild() && now.blessTime <= 0;
		the<Marks>().light("guild_boss_bless2", canBless);
		if (canBless) markHome();
	});
	listen(GUILD_LEFT, [this] {
		beast.forget();
		the<Marks>().putOut("guild_boss_bless2");
	});
}

void BeastController::meet() {
	// An unknown beast counts like one that hasn't joined.
	if (beast && beast->join > 0)
		open<GuildAttView>();
	else
		beast.order(
		    {.message = MessageWriter(18033), .done = [] { pet::PetController::getInstance().request50001(); }});
}

} // namespace mirevale::guild
