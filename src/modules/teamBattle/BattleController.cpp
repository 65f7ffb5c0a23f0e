/*
 * Carries the messages 25001 to 25008 between the server and the team battle screens. Replies with
 * a state, a team or rounds are read into model, and an event then has the screens draw from
 * there. The replies to actions store nothing themselves: on success they ask for the state anew,
 * and 25007 for the team as well.
 */
#include "modules/teamBattle/BattleController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/role/RoleController.h"
#include "modules/teamBattle/BattleEvents.h"
#include "modules/teamBattle/PandemoniumResult.h"
#include "modules/teamBattle/PandemoniumTeam.h"
#include "modules/teamBattle/PandemoniumView.h"

namespace mirevale::teamBattle {

BattleController::BattleController() {
	RegisterProtocal(25001, &BattleController::response25001);
	RegisterProtocal(25002, &BattleController::response25002);
	for (int id : {25003, 25004, 25005}) RegisterProtocal(id, &BattleController::response25003);
	RegisterProtocal(25006, &BattleController::response25006);
	RegisterProtocal(25007, &BattleController::response25007);
	RegisterProtocal(25008, &BattleController::response25008);
	the<Features>().announce("teamBattle", [this](int) { openPandemoniumView(); });
}

void BattleController::openPandemoniumView() { open<PandemoniumView>(); }

void BattleController::openPandemoniumTeam(int team, bool manage) {
	leader_check = manage;
	// Another team's members would otherwise stand there until the reply comes. This must precede
	// request25006, which overwrites pteam_id; the same team stays visible while it is asked for
	// again.
	if (team != model.pteam_id) model.team.clear();
	open<PandemoniumTeam>();
	request25006(team);
}

void BattleController::openPandemoniumResult(bool own) {
	open<PandemoniumResult>(own);
	request25008();
}

void BattleController::response25001() {
	model.state = the<GameNet>().message().read<BattleVo>();
	// Set before the event, since PandemoniumView draws a state on entering only once one is
	// known.
	model.known = true;
	fire(BATTLE_STATE);
}

void BattleController::response25002() {
	if (!succeeded(battle_lang, "error")) return;
	constexpr int done = 1;
	tell(battle_lang.list("error")[done]);
	request25001();
}

void BattleController::response25003() {
	if (succeeded(battle_lang, "error")) request25001();
}

void BattleController::request25006(int team) {
	model.pteam_id = team;
	AskGame<"i">(25006, team);
}

void BattleController::response25006() {
	const bool good = succeeded(battle_lang, "error");
	// A refusal may end here.
	if (!good && the<GameNet>().message().atEnd()) return;
	// The fields have to be read in the order of the message, the shared power before the members.
	const int power = ReadFmt<"i">();
	auto team = ReadList<MemberVo>();
	// The leader goes first whatever the power, the others by falling fight_num: a leader with 100
	// stands before members with 300 and 200. The check of team[0] below relies on this.
	std::ranges::stable_sort(team, [](const MemberVo& a, const MemberVo& b) {
		return a.is_leader != b.is_leader ? a.is_leader > b.is_leader : a.fight_num > b.fight_num;
	});
	model.fight_num = power;
	model.team = std::move(team);
	model.manages =
	    leader_check && !model.team.empty() && model.team[0].is_leader == 1 && role::isOwn(model.team[0].key);
	fire(BATTLE_TEAM);
}

void BattleController::response25007() {
	if (!succeeded(battle_lang, "error")) return;
	refreshTeam();
	request25001();
}

void BattleController::response25008() {
	model.rounds = ReadList<RoundVo>();
	// PandemoniumResult cuts off after a number of rows and needs the latest rounds in front.
	// Fights of the same round keep the server's order.
	std::ranges::stable_sort(model.rounds, std::greater(), &RoundVo::round);
	fire(BATTLE_ROUNDS);
}

} // namespace mirevale::teamBattle
