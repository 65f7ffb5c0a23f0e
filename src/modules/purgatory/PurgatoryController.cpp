#include "modules/purgatory/PurgatoryController.h"

#include "common/Features.h"
#include "config/Hell.h"
#include "engine/base/Clock.h"
#include "modules/fight/FightController.h"
#include "modules/purgatory/PurgatoryEvents.h"
#include "modules/purgatory/PurgatoryFastView.h"
#include "modules/purgatory/PurgatoryView.h"
#include "modules/purgatory/PurgatoryWords.h"
#include "modules/purgatory/towerRules.h"
#include "modules/role/levels.h"

namespace mirevale::purgatory {

PurgatoryController::PurgatoryController() {
	RegisterProtocal(12201, &PurgatoryController::response12201);
	RegisterProtocal(12202, &PurgatoryController::response12202);
	RegisterProtocal(12203, &PurgatoryController::response12203);
	RegisterProtocal(12204, &PurgatoryController::response12204);
	the<Features>().announce("purgatory", [this](int) { onEnter(); });
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool victory) {
		if (kind != fight::FightKind::TowerBoss) return;
		request12201();
		// On to the next floor.
		if (victory) the<fight::FightController>().leadOn(kind, [] { open<PurgatoryView>(); });
	});
}

void PurgatoryController::onEnter() {
	if (!role::hasReached(openLevel)) return;
	open<PurgatoryView>();
	request12201();
}

int PurgatoryController::getPurgatoryFloor() const {
	return model.hellOpenedList.empty() ? 0 : *model.hellOpenedList.rbegin();
}

int PurgatoryController::nextFloor() const {
	return std::min(getPurgatoryFloor() + 1, static_cast<int>(Config::Hell.size()));
}

int PurgatoryController::getNextFloorType() const { return Config::Hell[nextFloor()].type; }

double PurgatoryController::getCDTime() const { return std::max(0.0, model.cdUntil - the<Clock>().steady()); }

void PurgatoryController::response12201() {
	auto cleared = ReadList<"h">(), today = ReadList<"h">();
	auto first = ReadList<"hs">();
	auto [resets, seconds] = ReadFmt<"ch">();
	model = {.hellOpenedList = {cleared.begin(), cleared.end()},
	         .todayStatusList = {today.begin(), today.end()},
	         .resetCount = resets,
	         .cdUntil = the<Clock>().steady() + seconds};
	for (auto& [floor, name] : first) model.roleNameList[floor] = name;
	fire(TOWER_STATE);
}

void PurgatoryController::response12202() {
	// A new day may have come since the player was told what is left.
	if (!succeeded(PurgatoryWords, "sweep")) return request12201();
	auto floors = ReadList<SweptFloor>();
	std::ranges::sort(floors, {}, &SweptFloor::floor);
	open<PurgatoryFastView>(std::move(floors));
	request12201();
}

void PurgatoryController::response12203() {
	succeeded(PurgatoryWords, "reset");
	request12201();
}

void PurgatoryController::request12204(int floor) {
	if (SendFmtToGame<"h">(12204, floor)) fights.add(floor);
}

void PurgatoryController::response12204() {
	auto floor = fights.take();
	if (succeeded(PurgatoryWords, "fight") && floor)
		the<fight::FightController>().onEnter(Config::Hell[*floor].boss_name, fight::FightKind::TowerBoss,
		                                      the<PurgatoryView>().isShown());
}

} // namespace mirevale::purgatory
