#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/fight/FightUtils.h"
#include "modules/guild/GuildController.h"
#include "modules/guild/GuildTeamFightView.h"
#include "modules/guild/GuildTeamFighting.h"
#include "modules/guild/GuildTeamJoinView.h"

/// The part of the guild's controller that leads the tournament.
namespace mirevale::guild {

namespace {

std::string_view word(int number) { return guild_lang.list("guildTeamFightContent5")[number]; }

Bracket readBracket() {
	auto& message = the<GameNet>().message();
	Bracket bracket;
	message.list([&] {
		const int stage = message.read<"c">();
		bracket[stage] = message.list<GuildTeamFightVo>();
	});
	return bracket;
}

TeamLists readTeams() {
	auto& message = the<GameNet>().message();
	TeamLists teams;
	message.list([&] {
		const int team = message.read<"c">();
		teams[team] = message.list<GuildTeamVo>();
	});
	return teams;
}

} // namespace

void GuildController::registerTournament() {
	RegisterProtocal(18040, &GuildController::response18040);
	RegisterProtocal(18041, &GuildController::response18041);
	RegisterProtocal(18043, &GuildController::response18043);
	// Whoever joined a team or was taken out of one.
	RegisterProtocal(18044, &GuildController::response18044);
	RegisterProtocal(18045, &GuildController::response18044);
	RegisterProtocal(18046, &GuildController::response18046);
	RegisterProtocal(18047, &GuildController::response18047);
	RegisterProtocal(18050, &GuildController::response18050);
	RegisterProtocal(18051, &GuildController::response18051);
	RegisterProtocal(18052, &GuildController::response18052);
}

void GuildController::openGuildTeamFight() {
	the<Marks>().putOut("guild_fight");
	open<GuildTeamFightView>();
}

void GuildController::openGuildTeamJoin() { open<GuildTeamJoinView>(); }

void GuildController::openGuildTeamFighting(int type, const GuildTeamFightVo& match) {
	if (SendFmtToGame<"ci">(18050, type, match.fight_report_id)) matches.add(match);
}

void GuildController::response18040() {
	TeamFightState state;
	int left = 0;
	std::tie(state.fight_type, state.day, state.start_time, left) = ReadFmt<"ccii">();
	state.begins = the<Clock>().steady() + left;
	for (auto& [num, name, guild, manager, power] : ReadList<"hsksi">())
		state.fight_list_before.push_back({num, name, guild, manager, power});
	state.fight_list_now = readBracket();
	std::tie(state.mine_fight_num, state.mine_num, state.mine_sign) = ReadFmt<"ihc">();
	model.team_fight_vo = std::move(state);
	fire(GuildEventType::GUILD_TEAM_FIGHT_INFO);
}

void GuildController::response18041() {
	model.fight_list_pre = readBracket();
	fire(GuildEventType::GUILD_FIGHT_LIST_PRE);
}

void GuildController::response18043() {
	auto teams = readTeams();
	model.mine_team_num = ReadFmt<"c">();
	model.mine_team_list = std::move(teams);
	fire(GuildEventType::GUILD_MINE_TEAM_LIST);
}

void GuildController::response18044() {
	if (succeeded(guild_lang)) request18043();
}

void GuildController::response18046() {
	auto teams = readTeams();
	auto [name, level, members] = ReadFmt<"sch">();
	model.other_team_list = std::move(teams);
	fire(GuildEventType::GUILD_OTHER_TEAM_LIST, name, level, members);
}

void GuildController::response18047() {
	const auto text = ReadFmt<"s">();
	the<Marks>().light("guild_fight");
	Alert::getInstance().showAlert(
	    {.content = formatText(guild_lang["guildTeamFightContent3_1"], ColorUtils::plainText(text)),
	     .rich = true,
	     .title = std::string(word(6)),
	     .confirm = [this] { openGuildTeamFight(); }});
}

void GuildController::response18050() {
	auto match = matches.take();
	auto rounds = ReadList<TeamRound>();
	if (rounds.empty()) return tell(word(9));
	// Who has gone elsewhere meanwhile isn't fetched back.
	if (match && the<GuildTeamFightView>().isShown()) open<GuildTeamFighting>(*match, std::move(rounds));
}

void GuildController::response18051() { fire(GuildEventType::GUILD_ROLE_FIGHT_LIST, ReadList<RoleDuel>()); }

void GuildController::request18052(const RoleDuel& duel) {
	const bool sent = SendFmtToGame<"i">(18052, duel.report);
	if (sent) duels.add(duel);
	duelReplay.ask(sent);
}

void GuildController::response18052() {
	auto duel = duels.take();
	auto report = fight::FightUtils::analysisReport();
	if (!duel) return;
	duelReplay.play({.report = std::move(report),
	                 .attackers = duel->one.name,
	                 .defenders = duel->two.name,
	                 .title = std::string(word(6)),
	                 .skip = fight::skipAlways,
	                 .watched = true,
	                 .onEnd = [this] { openGuildTeamFight(); },
	                 .onLeave = [this] { openGuildTeamFight(); }});
}

} // namespace mirevale::guild
