#include "modules/start/login/GameState.h"

#include "config/Goods.h"
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "core/GameNet.h"
#include "core/display.h"
#include "engine/graphics/Pictures.h"
#include "engine/ui/Layouts.h"
#include "launch/MainScene.h"
#include "modules/battle/fight/FightController.h"
#include "modules/home/guide/FirstPlayController.h"
#include "modules/home/menu/MenuView.h"
#include "modules/home/menuTitle/MenuTitleView.h"
#include "modules/home/town/prepareHome.h"
#include "modules/start/login/LoginController.h"
#include "modules/start/login/login_lang.h"
#include "player/RoleController.h"
#include "player/RoleEvents.h"
#include "sdk/reportRole.h"
#include "sdk/sdkUtils.h"
#include "ui/Features.h"

namespace mirevale::login {

namespace {
/// Seconds between two steps of the bar.
constexpr double pace = 0.05;
/// The questions about the role and its items, for which the bar waits.
constexpr int roleRecord = 13001, items = 15001;
} // namespace

GameState::~GameState() {
	if (loading) loading->remove();
}

void GameState::onEnter() {
	createFeatures();
	arrived = the<GlobalEventSystem>().Bind(LOADING_REACHED, [this](int reached) { onArrival(reached); });
	levelUp = the<GlobalEventSystem>().Bind(GlobalEventType::ROLE_UP_LEVEL,
	                                        [] { sdk::reportRole(sdk::UserReport::LevelUp); });
	the<GameNet>().needed = {roleRecord, items};
	the<RoleController>().record.ask();
	loading = loadLayout("loading/loading.xml");
	loading->setPosition(320, 180);
	the<Display>().UI_GROUP->add(loading);
	bar = loading->find<LoadingBar>("LoadingBar_1");
	text = loading->find<Label>("Text_1");
	bar->setPercent(0);
	text->setText(std::string(login_lang["content1"]));
	loading->every(pace, [this] { load(); });
}

void GameState::onArrival(int reached) {
	++arrivals;
	percent = std::max(percent, reached);
}

void GameState::onReconnect() { the<LoginController>().logInAgain(); }

void GameState::load() {
	++percent;
	if (percent > 95 && arrivals < 2) percent = 95;
	if (percent > 100) {
		onStop();
		return startGame();
	}
	if (percent >= 10 && !home && the<Pictures>().worksBeside()) home = town::prepareHome();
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
	std::exchange(loading, nullptr)->remove();
}

void GameState::startGame() {
	the<GameNet>().needed.clear();
	the<fight::FightController>().init();
	the<RoleController>().beginHeartbeat();
	the<GameNet>().askForTime();
	sdk::reportRole(sdk::UserReport::Entered);
	Config::mergeGoodsExtension();
	// From now on the bars follow the open screen.
	the<menu::MenuView>().onEnter();
	the<menuTitle::MenuTitleView>();
	the<Features>().open("town");
	home = nullptr;
	the<guide::FirstPlayController>().onEnter();
}

} // namespace mirevale::login
