/*
 * Keeps the record and the ranking of the world boss and speaks with the server about them.
 * Requests 31000 to 31005 go out from here, and each answer updates the model or leads to a fresh
 * record, after which an event tells the views to read the model again. The server may also send
 * 31006 by itself when the fight ends or changes. Views hold no copy of the record, so the model
 * must be updated before an event is fired.
 */
#include "modules/worldBoss/WorldBossController.h"

#include "base/ScreenView.h"
#include "common/Features.h"
#include "common/tell.h"
#include "core/display.h"
#include "language/Texts.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/mainUI/HomeIcons.h"
#include "modules/worldBoss/WorldBossEvents.h"
#include "modules/worldBoss/WorldBossRankView.h"
#include "modules/worldBoss/WorldBossView.h"

namespace mirevale::worldBoss {

namespace {

enum Result { Done = 1, Joined = 2, NotStarted = 7 };

} // namespace

WorldBossController::WorldBossController()
    : clock(make<Node>()) {
	// The clock hangs in the display and not in a view, so its wait does not depend on which
	// screen is open.
	the<Display>().AIR_GROUP->add(clock);
	RegisterProtocal(31000, &WorldBossController::response31000);
	RegisterProtocal(31001, &WorldBossController::response31001);
	RegisterProtocal(31002, &WorldBossController::response31002);
	RegisterProtocal(31003, &WorldBossController::response31003);
	RegisterProtocal(31004, &WorldBossController::response31004);
	RegisterProtocal(31005, &WorldBossController::response31005);
	RegisterProtocal(31006, &WorldBossController::response31006);
	the<Features>().announce("worldBoss", [this](int) { enter(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) request31000();
	});
	// Once the player has gone elsewhere, a late answer to 31002 must not pull up the fight.
	listen(SCREEN_CHANGED, [this](const ScreenView*) { joining = false; });
}

void WorldBossController::enter() {
	// A boss that is away leads to the ranking, and a fight already joined opens at once. Without
	// a record the server is asked to join, and its answer decides.
	if (model.bossVo && !model.bossVo->isUp()) return openRankView();
	if (model.bossVo && model.bossVo->isJoin != 0) return onEnter();
	request31002();
}

void WorldBossController::onEnter() { open<WorldBossView>(); }

void WorldBossController::openRankView() { open<WorldBossRankView>(); }

void WorldBossController::result(int code) {
	auto text = worldBoss_lang.result(code);
	tell(text.empty() ? "---" : text);
}

void WorldBossController::response31000() {
	model.bossVo = the<GameNet>().message().read<WorldBossVo>();
	auto& icons = the<mainUI::HomeIcons>();
	// When the shown time runs out, the icon asks for a new record, which shows it again or hides
	// it.
	if (model.bossVo->isUp())
		icons.show(mainUI::HomeIcon::WorldBoss,
		           {.seconds = static_cast<double>(model.bossVo->leftTime), .onEnd = [this] { request31000(); }});
	else
		icons.hide(mainUI::HomeIcon::WorldBoss);
	fire(WORLD_BOSS_INFO);
}

void WorldBossController::response31001() {
	// The rows stand before the killer in the message, so they are read first.
	auto rows = ReadList<WorldBossAttVo>();
	model.killer = ReadFmt<"s">();
	model.att_list = std::move(rows);
	fire(WORLD_BOSS_ATT_LIST);
}

// Stays false when the request could not be sent.
void WorldBossController::request31002() { joining = SendFmtToGame(31002); }

void WorldBossController::response31002() {
	const int code = ReadFmt<"c">();
	if (code == Done || code == Joined) {
		if (joining) onEnter();
	} else if (code == NotStarted) {
		if (joining) openRankView();
	} else {
		result(code);
	}
}

void WorldBossController::attacked(int kind) {
	const int code = ReadFmt<"c">();
	if (code != Done) {
		result(code);
		fire(WORLD_BOSS_FIGHT_BACK);
		// What the player sees of the boss may be out of date.
		return void(request31000());
	}
	// A second attack within 1.2 seconds restarts the wait, so both share one request for the
	// record.
	clock->stopActions();
	clock->after(1.2, [this] { request31000(); });
	fire(WORLD_BOSS_FIGHT_EFF, kind);
}

void WorldBossController::response31005() {
	const int code = ReadFmt<"c">();
	result(code);
	// Also after a refusal, so that the box tells the truth.
	request31000();
}

void WorldBossController::response31006() {
	// Zero means the end. Other values only cause the record to be fetched again.
	const bool ended = ReadFmt<"i">() == 0;
	if (ended) {
		the<mainUI::HomeIcons>().hide(mainUI::HomeIcon::WorldBoss);
		const auto* view = Singletons::current().find<WorldBossView>();
		if (view && view->isShown()) openRankView();
	}
	request31000();
}

} // namespace mirevale::worldBoss
