#include "core/GameContrl.h"

#include "common/AudioManager.h"
#include "core/EventSystem.h"
#include "core/GameNet.h"
#include "core/GetServerList.h"
#include "core/MainScene.h"
#include "core/Runner.h"
#include "core/info.h"
#include "core/states.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "modules/GlobalConfigType.h"
#include "modules/ModulesManager.h"
#include "modules/chat/ChatController.h"
#include "modules/fight/FightController.h"
#include "modules/login/LoginController.h"
#include "modules/menu/MenuController.h"
#include "sdk/sdkUtils.h"

namespace mirevale {

GameContrl::GameContrl()
    : ticker(make<Node>()) {
	log("GameContrl initialization....");
	auto& net = the<GameNet>();
	net.inGame = [this] { return type == StateType::Game; };
	net.onConnected = [this](bool again) {
		if (again)
			login::LoginController::getInstance().logInAgain();
		else
			current->onRun();
	};
	the<GlobalEventSystem>();
	the<ModulesManager>().createControllers();
	the<Info>().now_time = the<Clock>().steady();
	the<Stage>().root().add(ticker);
	ticker->every(tick, [this] { Update(); });
	the<sdk::SdkUtils>().requireSDK();
	the<AudioManager>().initSettings();
	the<AudioManager>().playMusic("sounds/background.mp3", true);
}

GameContrl::~GameContrl() { ticker->remove(); }

void GameContrl::createState(StateType next) {
	type = next;
	// A state that ends in its own function stays until that function has returned.
	auto former = std::move(current);
	switch (next) {
	case StateType::Initialize:
		current = std::make_unique<State>();
		break;
	case StateType::Connect:
		current = std::make_unique<ConnectState>();
		break;
	case StateType::Login:
		current = std::make_unique<LoginState>();
		break;
	case StateType::Game:
		current = std::make_unique<GameState>();
		break;
	}
	current->onEnter();
}

void GameContrl::Update() {
	auto& info = the<Info>();
	double now = the<Clock>().steady();
	info.elapse_time = now - info.now_time;
	info.now_time = now;
	the<Runner>().Update(now, info.elapse_time);
}

void GameContrl::logout() {
	the<GameNet>().DisconnectSocket(true);
	the<GlobalConfigType>() = {};
	current->onStop();
	menu::MenuController::getInstance().onExit();
	fight::FightController::getInstance().onExit();
	chat::ChatController::getInstance().clean();
	the<ModulesManager>().endLogin();
	the<ModulesManager>().closeAllView();
	the<MainScene>().changeScene("main");
	the<GetServerList>().fetch([] { login::LoginController::getInstance().createServerList(); });
	createState(StateType::Connect);
}

} // namespace mirevale
