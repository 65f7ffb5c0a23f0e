#include "modules/perPet/PerPetController.h"

#include "common/Alert.h"
#include "common/Features.h"
#include "common/tell.h"
#include "modules/fight/FightUtils.h"
#include "modules/fight/ReplayView.h"
#include "modules/perPet/ChoosePetView.h"
#include "modules/perPet/GroupView.h"
#include "modules/perPet/PerPetEvents.h"
#include "modules/perPet/PerPetLang.h"
#include "modules/perPet/PerPetView.h"
#include "modules/role/levels.h"

namespace mirevale::perPet {

PerPetController::PerPetController() {
	RegisterProtocal(65000, &PerPetController::response65000);
	RegisterProtocal(65001, &PerPetController::response65001);
	RegisterProtocal(65002, &PerPetController::response65002);
	RegisterProtocal(65003, &PerPetController::response65003);
	RegisterProtocal(65004, &PerPetController::response65004);
	RegisterProtocal(65005, &PerPetController::response65005);
	RegisterProtocal(65006, &PerPetController::response65006);
	RegisterProtocal(65007, &PerPetController::response65007);
	the<Features>().announce("perPet", [this](int) { onEnter(); });
}

void PerPetController::onEnter() {
	constexpr int openLevel = 100;
	if (role::hasReached(openLevel)) open<PerPetView>();
}

const LevelVo* PerPetController::level() const {
	auto found = std::ranges::find(model.info, model.level, &LevelVo::level);
	return found == model.info.end() ? nullptr : &*found;
}

void PerPetController::openGroups() {
	model.groups.clear();
	model.cost.forget();
	model.select = 0;
	open<GroupView>();
}

void PerPetController::openGroup(int place) {
	model.group = place;
	model.monster.clear();
	model.fightPetlist.clear();
	open<ChoosePetView>();
}

namespace {

template <class View>
bool isOpen() {
	const auto* view = Singletons::current().find<View>();
	return view && view->isShown();
}

} // namespace

bool PerPetController::mark() const {
	return isOpen<PerPetView>() || isOpen<GroupView>() || isOpen<ChoosePetView>() ||
	       (fights && isOpen<fight::ReplayView>());
}

void PerPetController::response65000() {
	const int count = ReadFmt<"c">();
	auto levels = ReadList<LevelVo>();
	std::ranges::sort(levels, {}, &LevelVo::level);
	model.count = count;
	model.info = std::move(levels);
	if (!level() && !model.info.empty()) model.level = model.info[0].level;
	fire(TRIAL_LEVELS);
}

void PerPetController::response65001() {
	auto [cost, nowPos, canopen] = ReadFmt<"icc">();
	auto groups = ReadList<GroupVo>();
	std::ranges::sort(groups, {}, &GroupVo::pos);
	model.cost.told(cost);
	model.nowPos = nowPos;
	model.canopen = canopen;
	model.groups = std::move(groups);
	fire(TRIAL_GROUPS);
}

void PerPetController::response65002() {
	model.fightPetlist.clear();
	for (const auto& state : ReadList<PetStateVo>()) model.fightPetlist[state.pet] = state;
	fire(TRIAL_PETS);
}

void PerPetController::request65003() {
	const auto place = static_cast<size_t>(model.group) - 1;
	if (place < model.groups.size()) AskGame<"cc">(65003, model.level, model.groups[place].pos);
}

void PerPetController::response65003() {
	auto monsters = ReadList<MonsterVo>();
	std::ranges::sort(monsters, {}, &MonsterVo::monsterPos);
	model.monster = std::move(monsters);
	fire(TRIAL_MONSTERS);
}

void PerPetController::request65004(const Key& pet) {
	battle.ask(SendFmtToGame<"cck">(65004, model.level, model.group, pet));
}

void PerPetController::response65004() {
	enum { Lost, Won, OutOfDate = 4 };
	const int result = ReadFmt<"c">();
	if (result == OutOfDate) {
		tell(PerPetLang["outOfDate"]);
		request65002();
		return request65003();
	}
	auto report = fight::FightUtils::analysisReport();
	auto [attacker, defender] = ReadFmt<"ss">();
	auto pets = ReadList<PetStateVo>();
	for (const auto& state : pets) model.fightPetlist[state.pet] = state;
	const bool plays = battle.play({.report = std::move(report),
	                                .attackers = attacker,
	                                .defenders = defender,
	                                .title = "精灵试炼",
	                                .skip = fight::skipNever,
	                                .ground = GroupView::ground(model.level),
	                                .onEnd =
	                                    [this, result] {
		                                    fights = false;
		                                    // The group is beaten: on to the next one.
		                                    if (result != Lost) back();
	                                    },
	                                .onLeave =
	                                    [this] {
		                                    fights = false;
		                                    onEnter();
	                                    }});
	if (plays) fights = true;
}

void PerPetController::response65005() {
	if (!mark()) return;
	Alert::getInstance().showAlert({.content = std::string(PerPetLang["alert"]),
	                                .title = "提示",
	                                .confirm = [this] { onEnter(); },
	                                .confirmLabel = "确认",
	                                .single = true});
}

void PerPetController::response65006() {
	if (ReadFmt<"c">() == 0) tell(PerPetLang.result(0));
}

void PerPetController::response65007() {
	auto [result, type, count] = ReadFmt<"cii">();
	constexpr int done = 1;
	// What was inside says that it worked.
	if (result != done) {
		tell(PerPetLang.result(result));
		return request65001();
	}
	// The next one costs something else, which is unknown until the groups come anew.
	model.groups.clear();
	fire(TRIAL_CHEST, type, count);
}

} // namespace mirevale::perPet
