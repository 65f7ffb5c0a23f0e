/*
 * Passes the maze's messages between the server and the rest of the game by events, and keeps the
 * counts of steps and purchases. A refused deed, such as a step or a chest, has the whole maze
 * asked for anew while it is open. request41002, response41002 and setSteps share underway, so
 * that the steps shown also allow for those the server hasn't answered.
 */
#include "modules/mazeMap/MazeMapControl.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/BagController.h"
#include "modules/fight/FightUtils.h"
#include "modules/mainUI/newDay.h"
#include "modules/mazeMap/MazeMapEvents.h"
#include "modules/mazeMap/MazeMapView.h"
#include "modules/mazeMap/MazeMapWords.h"
#include "modules/role/RoleController.h"
#include "utils/sum.h"

namespace mirevale::mazeMap {

namespace {

/// The open maze, or nothing.
bool isOpen() {
	// The lookup may find no view at all, which counts as closed.
	auto* view = Singletons::current().find<MazeMapView>();
	return view && view->isShown();
}

} // namespace

MazeMapControl::MazeMapControl() {
	RegisterProtocal(41001, &MazeMapControl::response41001);
	RegisterProtocal(41002, &MazeMapControl::response41002);
	RegisterProtocal(41003, &MazeMapControl::response41003);
	RegisterProtocal(41004, &MazeMapControl::response41004);
	RegisterProtocal(41005, &MazeMapControl::response41005);
	RegisterProtocal(41006, &MazeMapControl::response41006);
	RegisterProtocal(41007, &MazeMapControl::response41007);
	RegisterProtocal(41008, &MazeMapControl::response41008);
	RegisterProtocal(41009, &MazeMapControl::response41009);
	the<Features>().announce("mazeMap", [this](int) { onEnter(); });
	listen(NEW_DAY, [this] {
		if (isOpen()) request41001();
	});
}

void MazeMapControl::onReconnect() {
	// A closed maze isn't asked for; a view that still exists drops its old board instead, so that
	// it can't show a stale one.
	if (isOpen())
		request41001();
	else if (auto* view = Singletons::current().find<MazeMapView>())
		view->resetMap();
}

void MazeMapControl::onEnter() {
	const int level = openLv_lang.number("mazeMap");
	if (!role::mainRole() || role::mainRole()->level < level)
		return refuse(formatText(MazeMapWords["openLevel"], level));
	// Also when a battle was left half seen, it is entered anew.
	the<MazeMapView>().resetMap();
	open<MazeMapView>();
}

bool MazeMapControl::request41002(Field to) {
	// Only a step that was really sent is counted, since only such a step gets an answer that
	// takes it off again.
	if (!SendFmtToGame<"cc">(41002, to.x, to.y)) return false;
	++underway;
	return true;
}

void MazeMapControl::setSteps(int left) {
	// When the server tells 20 steps while two are unanswered, 18 are left. The result never falls
	// below 0.
	model.step = std::max(0, left - underway);
	fire(MazeMapEventType::TimesUpdate);
}

void MazeMapControl::request41006() {
	// The old terms hold for the old maze; response41001 asks for new ones once the next maze is
	// there.
	if (SendFmtToGame(41006)) model.terms.reset();
}

bool MazeMapControl::done() {
	if (succeeded(MazeMapWords)) return true;
	if (isOpen()) request41001();
	return false;
}

void MazeMapControl::response41001() {
	const auto maze = the<GameNet>().message().read<MazeMapVo>();
	model.times = maze.times;
	// The maze told here replaces the one the steps were counted against, so its number of steps
	// is taken over undiminished by setSteps below.
	underway = 0;
	fire(MazeMapEventType::MapUpdate, maze);
	setSteps(maze.step);
	request41009();
}

void MazeMapControl::response41002() {
	// An answer may come after response41001 has set the count to 0, so it mustn't go negative and
	// add steps.
	underway = std::max(0, underway - 1);
	done();
}

void MazeMapControl::response41003() {
	if (!succeeded(MazeMapWords)) return;
	auto [step, times] = ReadFmt<"hh">();
	model.times = times;
	setSteps(step);
}

void MazeMapControl::response41004() {
	if (!done()) return;
	const auto rewards = ReadList<Reward>();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	fire(MazeMapEventType::BoxType, rewards);
}

void MazeMapControl::response41005() {
	if (!done()) return;
	auto [gained, left] = ReadFmt<"ch">();
	setSteps(left);
	fire(MazeMapEventType::RewardType, gained);
}

void MazeMapControl::response41006() {
	// A refused one leaves the old maze, which was cleared away already.
	if (succeeded(MazeMapWords)) tell(MazeMapWords.result(1));
	if (isOpen()) request41001();
}

void MazeMapControl::response41007() {
	constexpr int success = 1;
	BossCatch caught;
	const int result = ReadFmt<"c">();
	if (result != success) {
		if (isOpen()) request41001();
		return;
	}
	// The message counts guardians from firstGuardian, which is added to get the type. The id has
	// to be read before the rewards that follow it.
	caught.type_id = sum(ReadFmt<"i">(), firstGuardian);
	caught.list = ReadList<Reward>();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	fire(MazeMapEventType::BossType, caught);
}

void MazeMapControl::response41008() {
	// The result is read only to get past it: the rewards and the report lie behind it in this
	// order.
	ReadFmt<"c">();
	auto rewards = ReadList<Reward>();
	auto report = fight::FightUtils::analysisReport();
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	// The bag is asked for even when the maze was closed meanwhile; only the battle needs the open
	// view.
	if (!isOpen()) return;
	// A battle without anybody was refused.
	if (report.attackers.empty() || report.defensers.empty()) return request41001();
	the<MazeMapView>().playFight(std::move(report), rewards);
}

void MazeMapControl::response41009() {
	if (!succeeded(MazeMapWords)) return;
	auto [vip, times, diamonds] = ReadFmt<"cch">();
	model.terms = {vip, times, diamonds};
}

} // namespace mirevale::mazeMap
