/*
 * Keeps the state of the tower ladder and turns server messages into model changes, events and
 * battles. Whether it is open is asked when the home screen first opens and again when the icon's
 * time runs out. The first visit while it is open starts a timer, whose ticks arrange quiet fights
 * and refresh the floor. Requests leave a note of what was asked, in quietFloors or awaited, and
 * the answers are handled by that note.
 */
#include "modules/peakArena/PeakArenaController.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "modules/fight/ReplayView.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/peakArena/PeakArenaEvents.h"
#include "modules/peakArena/PeakArenaRank.h"
#include "modules/peakArena/PeakArenaResultFightView.h"
#include "modules/peakArena/PeakArenaView.h"
#include "modules/peakArena/PeakArenaWords.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"
#include "modules/role/servers.h"

namespace mirevale::peakArena {

namespace {

/// Seconds between two fights that are arranged, also after the player's own.
constexpr double PeakTimeGap = 75;
/// For how long a report may still come.
constexpr double patience = 10;
constexpr auto newFights = "peakArenaIcon";

TextList words() { return PeakArenaWords.list("content"); }

} // namespace

PeakArenaController::PeakArenaController()
    : schedule(make<Node>()) {
	// The node carries the timer, whose action uses this controller; the destructor removes it.
	the<Display>().AIR_GROUP->add(schedule);
	RegisterProtocal(38001, &PeakArenaController::response38001);
	RegisterProtocal(38002, &PeakArenaController::response38002);
	RegisterProtocal(38003, &PeakArenaController::response38003);
	RegisterProtocal(38004, &PeakArenaController::response38004);
	RegisterProtocal(38005, &PeakArenaController::response38005);
	RegisterProtocal(38008, &PeakArenaController::response38008);
	RegisterProtocal(38009, &PeakArenaController::response38009);
	the<Features>().announce("peakArena", [this](int) { onEnter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) getIsOpen();
	});
}

void PeakArenaController::onEnter() {
	if (!isOpened) return openRankView();
	open<PeakArenaView>();
	startSchedule();
}

void PeakArenaController::openRankView() { open<PeakArenaRank>(); }

// ---- The floor ----

void PeakArenaController::intoPeakArena(bool quiet) {
	// The flag is noted only if the request went out, so that flags and answers stay paired.
	if (AskGame(38001)) quietFloors.add(quiet);
}

void PeakArenaController::response38001() {
	const bool quiet = quietFloors.take().value_or(false);
	auto [floor, score, next] = ReadFmt<"cii">();
	auto players = ReadList<FloorPlayer>();
	model.curFloor = floor;
	model.curScore = score;
	model.nextScore = next;
	model.roleVoList = std::move(players);
	if (!quiet) fire(PEAK_FLOOR);
}

void PeakArenaController::response38009() {
	auto [unused, floor] = ReadFmt<"ic">();
	// The mark is lit even if the floor is unchanged; it stays until the log arrives in
	// response38005.
	the<Marks>().light(newFights);
	const auto number = words()[floor];
	if (model.curFloor == 0 || floor == model.curFloor || floor <= 0 || number.empty()) return;
	// Going from floor 3 to 2 takes text 25, from 3 to 4 text 26. curFloor must still be the old
	// floor here.
	const std::string message = formatText(words()[model.curFloor > floor ? 25 : 26], number);
	model.curFloor = floor;
	// The ladder's screen fetches the new floor and tells at once. During a new battle the message
	// waits for onEnd, while over a result or an old replay it is told directly. On other screens
	// nothing is said.
	if (the<PeakArenaView>().isShown()) {
		intoPeakArena();
		tell(message);
	} else if (the<fight::ReplayView>().isShown() && !watching) {
		heldMessage = message;
	} else if (the<PeakArenaResultFightView>().isShown() || the<fight::ReplayView>().isShown()) {
		tell(message);
	}
}

// ---- Fights ----

void PeakArenaController::startFight(const Key& who, bool quiet) {
	if (!SendFmtToGame<"k">(38002, who)) return;
	// Quiet fights set joinTime as well, so they count for the gap in arrangeFight. If sending
	// fails, the earlier state stays.
	joinTime = awaitedSince = the<Clock>().steady();
	awaited = quiet ? Awaited::QuietFight : Awaited::Challenge;
	battle.ask(!quiet);
}

void PeakArenaController::viewFightLog(const std::string& key) {
	if (!SendFmtToGame<"s">(38006, key)) return;
	awaitedSince = the<Clock>().steady();
	awaited = Awaited::Replay;
	battle.ask(true);
}

void PeakArenaController::response38004() {
	// A refused fight has no answer, and nothing that comes later is its report.
	const auto asked = std::exchange(awaited, Awaited::Nothing);
	auto report = the<GameNet>().message().read<fight::FightReport>();
	auto [server1, name1, server2, name2] = ReadFmt<"hshs">();
	// A quiet fight's report is dropped, as is a late one: asked for at 100, it plays at 109 but
	// not at 110.
	if (asked == Awaited::Nothing || asked == Awaited::QuietFight || the<Clock>().steady() >= awaitedSince + patience)
		return;
	heldMessage.clear();
	watching = asked == Awaited::Replay;
	battle.play({.report = std::move(report),
	             .attackers = role::withServer(server1, name1),
	             .defenders = role::withServer(server2, name2),
	             .title = "巅峰之塔",
	             .skip = fight::skipNever,
	             .watched = watching,
	             .onEnd = [this] {
		             // Emptied while telling, so the message can't appear again after another
		             // battle.
		             if (!heldMessage.empty()) tell(std::exchange(heldMessage, {}));
	             }});
}

void PeakArenaController::startSchedule() {
	// Later visits find the flag set and don't add a second timer.
	if (std::exchange(scheduled, true)) return;
	schedule->every(PeakTimeGap, [this] { arrangeFight(); });
}

void PeakArenaController::arrangeFight() {
	// Closing doesn't stop the timer itself. The first tick afterwards does, and clears the flag
	// so that a visit on another opening can start it again.
	if (!isOpened) {
		schedule->stopActions();
		scheduled = false;
		return;
	}
	std::vector<Key> others;
	for (const auto& player : model.roleVoList)
		if (!role::isOwn(player.who)) others.push_back(player.who);
	if (others.empty()) return;
	const double now = the<Clock>().steady();
	const bool waits = awaited != Awaited::Nothing && now < awaitedSince + patience;
	// After a fight at 100, a tick at 150 arranges none and only refreshes the floor; from 175 on
	// a tick may fight again. A report still awaited also holds the fight back, since startFight
	// would overwrite awaited.
	if (!waits && (!joinTime || now >= *joinTime + PeakTimeGap)) startFight(the<Random>().pick(others), true);
	intoPeakArena(true);
}

// ---- Ranking and log ----

void PeakArenaController::response38003() {
	LadderRank own;
	// The message gives only these three values for the player; the rest comes from the main role
	// and keeps its defaults if there is none.
	std::tie(own.rank, own.score, own.floor) = ReadFmt<"hic">();
	auto ranking = ReadList<LadderRank>();
	if (const auto* role = role::mainRole()) {
		own.who = role->key;
		own.turnType = role->turn;
		own.level = role->turn_lv;
		own.job = role->job;
		own.capacity = static_cast<int>(pet::PetUtils::getFightTotal());
		own.name = role->name;
		own.guildName = role->guild_name;
	}
	// Stable, so entries of equal rank keep the order in which they came.
	std::ranges::stable_sort(ranking, {}, &LadderRank::rank);
	model.ownRankVo = std::move(own);
	model.rankVo = std::move(ranking);
	fire(PEAK_RANK);
}

void PeakArenaController::response38005() {
	model.fightVoList = ReadList<LoggedFight>();
	the<Marks>().putOut(newFights);
	fire(PEAK_LOG);
}

// ---- Open or closed ----

void PeakArenaController::response38008() {
	const int left = ReadFmt<"i">();
	const bool wasOpened = std::exchange(isOpened, left > 0);
	auto& icons = the<mainUI::HomeIcons>();
	if (isOpened)
		icons.show(mainUI::HomeIcon::PeakArena,
		           {.seconds = static_cast<double>(left), .onEnd = [this] { getIsOpen(); }});
	else
		icons.hide(mainUI::HomeIcon::PeakArena);
	// The first answer only sets the icon, so a ladder already open then raises no question.
	// Later, only a change counts: opening asks the player to come, closing leads home.
	if (!std::exchange(isRequest, true) || wasOpened == isOpened) return;
	if (!isOpened) return close();
	Alert::getInstance().showAlert(
	    {.content = std::string(words()[21]), .title = std::string(words()[22]), .confirm = [this] { onEnter(); }});
}

void PeakArenaController::close() {
	// Who is somewhere else stays there.
	if (!the<PeakArenaView>().isShown() && !the<PeakArenaResultFightView>().isShown()) return;
	the<Features>().open("mainUI");
	tell("今晚的巅峰之塔已经结束，名次奖励会寄到邮箱");
}

} // namespace mirevale::peakArena
