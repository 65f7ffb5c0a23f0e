#include "modules/tianGong/TianGongFightController.h"

#include "base/ScreenView.h"
#include "common/Features.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "language/formatText.h"
#include "modules/fight/FightUtils.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/role/RoleController.h"
#include "modules/tianGong/TianGongEvents.h"
#include "modules/tianGong/TianGongFightView.h"
#include "modules/tianGong/TianGongJoinView.h"
#include "modules/tianGong/TianGongWords.h"
#include "utils/utils.h"

namespace mirevale::tianGong {

TianGongFightController::TianGongFightController() {
	RegisterProtocal(38100, &TianGongFightController::response38100);
	RegisterProtocal(38101, &TianGongFightController::response38101);
	RegisterProtocal(38102, &TianGongFightController::response38102);
	RegisterProtocal(38103, &TianGongFightController::response38103);
	RegisterProtocal(38104, &TianGongFightController::response38104);
	RegisterProtocal(38105, &TianGongFightController::response38105);
	RegisterProtocal(38106, &TianGongFightController::response38106);
	the<Features>().announce("tianGong", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) request38100();
	});
	listen(SCREEN_CHANGED, [this](const ScreenView*) { enters = false; });
}

void TianGongFightController::onEnter() { enters = request38101(); }

void TianGongFightController::openMainView() { open<TianGongFightView>(); }

double TianGongFightController::getCDTime() const { return std::max(0.0, model.begins - the<Clock>().steady()); }

bool TianGongFightController::isCanJoin(double seconds) {
	constexpr double window = 71'400;
	return seconds < window;
}

std::string TianGongFightController::isOtherPlat(int serverId, const std::string& name) {
	constexpr int group = 1000;
	const auto* role = role::mainRole();
	const bool other = role && std::abs(role->key.server - serverId) > group;
	return formatText(TianGongWords[other ? "otherServer" : "ownServer"], serverId % group, name);
}

void TianGongFightController::response38100() {
	const bool runs = ReadFmt<"c">() == 1;
	auto& icons = the<mainUI::HomeIcons>();
	runs ? icons.show(mainUI::HomeIcon::TwoArmies, {.word = "进行中"}) : icons.hide(mainUI::HomeIcon::TwoArmies);
	if (!runs) endEvening();
}

void TianGongFightController::endEvening() {
	const auto* view = Singletons::current().find<TianGongFightView>();
	if (!view || !view->isShown()) return;
	the<Features>().open("mainUI");
	tell(TianGongWords["ended"]);
}

void TianGongFightController::response38101() {
	auto [joined, seconds] = ReadFmt<"ci">();
	model.joinStatus = joined;
	model.begins = the<Clock>().steady() + seconds;
	// The clocks of both may differ a little at the beginning.
	constexpr int tolerance = 60;
	if (seconds > tolerance) endEvening();
	if (!std::exchange(enters, false)) return;
	if (seconds <= 0)
		openMainView();
	else
		open<TianGongJoinView>();
}

void TianGongFightController::response38102() {
	enum { Done = 1, Joined };
	const int result = ReadFmt<"c">();
	tell(TianGongWords.result(result));
	if (result == Done || result == Joined) model.joinStatus = 1;
	fire(ARMY_JOINED);
}

void TianGongFightController::response38103() {
	auto [revives, army, wins, most, first, second] = ReadFmt<"cchhhh">();
	auto duels = ReadList<DuelVo>();
	model.reviveCount = revives;
	model.army = army;
	model.winCount = wins;
	model.army1Count = first;
	model.army2Count = second;
	const std::string last = model.resultList.empty() ? "" : model.resultList.back().key;
	model.isFight = !duels.empty() && duels.back().key != last && toNumber(duels.back().key) != 0 &&
	                (duels.back().sides[0].loss() != 0 || duels.back().sides[1].loss() != 0);
	model.resultList = std::move(duels);
	fire(ARMY_DUELS);
}

void TianGongFightController::viewFightLog(const DuelVo& duel) {
	if (toNumber(duel.key) != 0) replay.ask(AskGame<"s">(38104, duel.key));
}

void TianGongFightController::response38104() {
	auto report = fight::FightUtils::analysisReport();
	auto [server1, name1, server2, name2] = ReadFmt<"hshs">();
	replay.play({.report = std::move(report),
	             .attackers = isOtherPlat(server1, name1),
	             .defenders = isOtherPlat(server2, name2),
	             .title = "两军对决",
	             .watched = true,
	             .ground = "scene/copy/runbg2.jpg"});
}

void TianGongFightController::response38105() {
	model.fightVoList = ReadList<DuelVo>();
	fire(ARMY_LOG);
}

void TianGongFightController::response38106() {
	auto [rank, wins] = ReadFmt<"hh">();
	auto all = ReadList<ArmyRankVo>();
	std::ranges::stable_sort(all, {}, &ArmyRankVo::rank);
	model.ownRank = rank;
	model.ownWins = wins;
	model.rankVo = std::move(all);
	fire(ARMY_RANK);
}

} // namespace mirevale::tianGong
