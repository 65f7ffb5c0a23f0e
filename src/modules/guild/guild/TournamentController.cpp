#include "modules/guild/guild/TournamentController.h"

#include "modules/guild/guild/GuildEvents.h"
#include "modules/guild/guild/GuildTeamFightView.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Marks.h"

namespace mirevale::guild {

TournamentController::TournamentController() {
	state.askEvery(20);
	RegisterProtocal(18047, &TournamentController::callToFights);
	the<Features>().announce("guildTeamFight", [this](int) { open(); });
	listen(GUILD_LEFT, [this] {
		state.forget();
		teams.forget();
		the<Marks>().putOut("guild.fight");
	});
}

void TournamentController::open() {
	the<Marks>().putOut("guild.fight");
	mirevale::open<GuildTeamFightView>();
}

void TournamentController::callToFights() {
	const auto text = ReadFmt<"s">();
	the<Marks>().light("guild.fight");
	the<Alert>().showAlert({.content = formatText(guild_lang["guildTeamFightContent3_1"], ColorUtils::plainText(text)),
	                        .rich = true,
	                        .title = std::string(guild_lang.list("guildTeamFightContent5")[6]),
	                        .confirm = [this] { open(); }});
}

} // namespace mirevale::guild
