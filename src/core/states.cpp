/*
 * Leads the client from connecting through the login into the game, the first two states each
 * creating the next. The game state runs a timer behind its loading bar: load() raises the
 * percentage and onRun() counts arrivals. Only after two of them can the bar pass 95, and beyond
 * 100 the loading screen goes and startGame() opens the features.
 */
#include "core/states.h"

#include "config/Goods.h"
#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/GameContrl.h"
#include "core/MainScene.h"
#include "core/display.h"
#include "engine/ui/Layouts.h"
#include "language/Texts.h"
#include "modules/chat/ChatController.h"
#include "modules/fight/FightController.h"
#include "modules/firstPlay/FirstPlayController.h"
#include "modules/login/LoginController.h"
#include "modules/menu/MenuController.h"
#include "modules/role/RoleController.h"
#include "sdk/sdkUtils.h"

namespace mirevale {

void ConnectState::onEnter() { the<GameContrl>().createState(StateType::Login); }

void LoginState::onEnter() { login::LoginController::getInstance().onEnter(); }
void LoginState::onRun(int) { the<sdk::SdkUtils>().sdk().loginGame(); }
void LoginState::onFinish() { the<GameContrl>().createState(StateType::Game); }

void GameState::onEnter() {
	percent = arrivals = 0;
	role::RoleController::getInstance().onEnter();
	loading = loadLayout("loading/loading.xml");
	loading->setPosition(320, 180);
	the<Display>().UI_GROUP->add(loading);
	bar = loading->find<LoadingBar>("LoadingBar_1");
	text = loading->find<Label>("Text_1");
	bar->setPercent(0);
	text->setText(std::string(login_lang["content1"]));
	// Without a jump by onRun() the game starts at the 101st step, after about five seconds.
	loading->every(0.05, [this] { load(); });
}

// Each call counts as an arrival, even with a percentage of 0. The larger value wins, so the bar
// doesn't fall back to a lower one.
void GameState::onRun(int reached) {
	++arrivals;
	percent = std::max(percent, reached);
}

void GameState::load() {
	++percent;
	// Holds the bar until both arrivals are in. If the first one lifts it to 98, the next step
	// takes it back to 95.
	if (percent > 95 && arrivals < 2) percent = 95;
	// The loading screen goes before the features open, and the return keeps the finished bar from
	// being set once more.
	if (percent > 100) {
		onStop();
		return startGame();
	}
	if (percent == 50) {
		text->setText(std::string(login_lang["content2"]));
		if (the<Edition>().MIREVALE_SDK_TYPE == "appstore") the<sdk::SdkUtils>().sdk().mendOrder();
	}
	if (percent == 70) text->setText(std::string(login_lang["content3"]));
	bar->setPercent(percent);
}

void GameState::onStop() {
	if (!loading) return;
	the<MainScene>().changeScene("scene1");
	// The member is emptied before the node is removed, so a later onStop() finds nothing to do
	// and doesn't change the scene again.
	std::exchange(loading, nullptr)->remove();
}

void GameState::startGame() {
	fight::FightController::getInstance().onEnter();
	chat::ChatController::getInstance().onEnter();
	menu::MenuController::getInstance().onEnter();
	auto& roles = role::RoleController::getInstance();
	roles.request13020();
	roles.request13021(3);

	const auto& cfg = the<ClientCfg>();
	auto& sdk = the<sdk::SdkUtils>().sdk();
	// Without a role only the reports are left out; the steps after them still run.
	if (const auto* role = role::mainRole()) {
		sdk.uploadUserInfo({sdk::UserReport::Entered, cfg.server_id, cfg.server_name, std::to_string(role->id),
		                    role->name, role->level, role->vip_level, role->golds,
		                    role->guild_name.empty() ? "unknown" : role->guild_name});
		if (the<Edition>().MIREVALE_SDK_TYPE == "appstore")
			sdk.uploadInfo({.PLAYERNAME = role->name,
			                .SERVERID = cfg.server_id,
			                .ROLEID = std::to_string(role->id),
			                .ACTIONTYPE = "SETPLAYER",
			                .EVENTTAG = "LOGIN",
			                .USERID = cfg.account_id,
			                .LEVEL = role->level,
			                .AGE = 0});
	}
	firstPlay::FirstPlayController::getInstance().onEnter();
	Config::mergeGoodsExtension();
}

} // namespace mirevale
