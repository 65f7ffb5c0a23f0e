#include "modules/guild/TournamentController.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "modules/guild/GuildEvents.h"
#include "modules/guild/GuildTeamFightView.h"

namespace mirevale::guild {

TournamentController::TournamentController() {
	RegisterProtocal(18047, &TournamentController::response18047);
	the<Features>().announce("guildTeamFight", [this](int) { open(); });
	listen(GUILD_LEFT, [this] {
		state.forget();
		teams.forget();
		the<Marks>().putOut("guild_fight");
	});
}

void TournamentController::open() {
	the<Marks>().putOut("guild_fight");
	mirevale::open<GuildTeamFightView>();
}

void TournamentController::response18047() {
	const auto text = ReadFmt<"s">();
	the<Marks>().light("guild_fight");
	Alert::getInstance().showAlert(
	    {.content = formatText(guild_lang["guildTeamFightContent3_1"], ColorUtils::plainText(text)),
	     .rich = true,
	     .title = std::string(guild_lang.list("guildTeamFightContent5")[6]),
	     .confirm = [this] { open(); }});
}

} // namespace mirevale::guild
