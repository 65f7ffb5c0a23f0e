/*
 * Handles the traffic of plunder and revenge. A list answer replaces pkVo, tells fightPrice its
 * price and fires SAME_SCENE_LIST for the popup. A successful refresh or name search only asks for
 * the list again. An accepted fight is handed to FightController, and its end, told by
 * FIGHT_ENDED, fetches a new list.
 */
#include "modules/fight/SameSceneController.h"

#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/fight/FightController.h"
#include "modules/fight/FightSameSceneView.h"
#include "modules/role/RoleController.h"

namespace mirevale::fight {

namespace {

constexpr int failed = 0, done = 1, tooPoor = 2;

/// Says why something that costs money wasn't done.
void tellRefusal(int result, std::string_view lack) {
	// Codes other than tooPoor share the general text of failure.
	tell(result == tooPoor ? lack : fight_lang.list("resultList")[failed]);
}

} // namespace

SameSceneController::SameSceneController() {
	RegisterProtocal(12110, &SameSceneController::response12110);
	RegisterProtocal(12111, &SameSceneController::response12111);
	RegisterProtocal(12112, &SameSceneController::response12112);
	RegisterProtocal(12113, &SameSceneController::response12113);
	RegisterProtocal(12114, &SameSceneController::response12114);
	RegisterProtocal(12115, &SameSceneController::response12115);
	the<Features>().announce("plunder", [this](int) { onEnter(); });
	listen(GlobalEventType::FIGHT_ENDED, [this](FightKind kind, bool) {
		if (kind == FightKind::Plunder) getRoleList();
	});
}

void SameSceneController::onEnter() {
	const auto* role = role::mainRole();
	if (!role || role->level < firstLevel) return tell("野外PK玩法20级开启");
	open<FightSameSceneView>();
	// During a fight the list already held is kept, but without one it is asked for even then, as
	// the popup would have nothing to show.
	if (!isSameSceneFight() || !pkVo) getRoleList();
}

bool SameSceneController::isSameSceneFight() { return the<FightController>().isAhead(FightKind::Plunder); }

void SameSceneController::revenge(const Key& attacker, const BaseView& screen, std::function<void()> onDone) {
	// An entry is added only for a request that went out, because each answer takes one; an extra
	// entry would be matched with the wrong answer.
	if (SendFmtToGame<"k">(12115, attacker)) revenges.add({&screen, std::move(onDone)});
}

void SameSceneController::response12110() {
	pkVo = the<GameNet>().message().read<SameSceneVo>();
	fightPrice.told(pkVo->needgoldBuy);
	fire(SAME_SCENE_LIST);
}

void SameSceneController::response12111() {
	const int result = ReadFmt<"c">();
	if (result != done) return tellRefusal(result, "金币不足");
	getRoleList();
}

void SameSceneController::buyCount(int golds) {
	fightPrice.spend(golds, [this](int) { return SendFmtToGame(12112); });
}

void SameSceneController::response12112() {
	const int result = ReadFmt<"c">();
	if (result == tooPoor) {
		// The new list also tells the price again, which may differ from the one the player saw.
		getRoleList();
		return tellRefusal(result, "钻石不足");
	}
	auto [count, price] = ReadFmt<"hi">();
	// The price is told even when no list is held; only the count needs pkVo.
	fightPrice.told(price);
	if (!pkVo) return;
	pkVo->count = count;
	fire(SAME_SCENE_LIST);
}

void SameSceneController::response12113() {
	const int result = ReadFmt<"c">();
	if (result != done) return tellRefusal(result, "钻石不足");
	getRoleList();
}

bool SameSceneController::accepted() {
	const int result = ReadFmt<"c">();
	if (result == done) return true;
	// The result itself is the index of the text, counted in the plunder list.
	tell(fight_lang.list("plunder")[result]);
	return false;
}

void SameSceneController::startFight(bool watched) {
	the<FightController>().onEnter("掠夺", FightKind::Plunder, watched);
}

void SameSceneController::response12114() {
	if (!accepted()) return;
	// This has to be read before onExit closes the popup; afterwards the fight would count as
	// unwatched.
	const bool watched = the<FightSameSceneView>().isShown();
	the<FightSameSceneView>().onExit();
	startFight(watched);
}

void SameSceneController::response12115() {
	// Taken before the result is read, so a refused revenge doesn't stay behind for the next
	// answer.
	const auto revenge = revenges.take();
	if (!accepted()) return;
	// The screen is kept as a plain pointer and must still exist when the answer comes.
	startFight(revenge && revenge->screen->isShown());
	if (revenge) revenge->onDone();
}

} // namespace mirevale::fight
