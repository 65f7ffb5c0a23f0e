/*
 * Ticks the client and owns its current state. The constructor hooks the states up to the network
 * and starts the tick; createState swaps the state, and logout winds the login down before it
 * enters a new one. makeState has to be set before the first createState; until then a plain State
 * stands in.
 */
#include "launch/GameContrl.h"

#include "core/CoreEvents.h"
#include "core/GameNet.h"
#include "core/Runner.h"
#include "core/info.h"
#include "engine/base/Clock.h"
#include "engine/base/Loop.h"
#include "engine/scene/Stage.h"
#include "launch/GetServerList.h"
#include "launch/MainScene.h"
#include "ui/AudioManager.h"
#include "ui/ModulesManager.h"
#include "ui/linkAlerts.h"

namespace mirevale {

GameContrl::GameContrl()
    : ticker(make<Node>()) {
	log("GameContrl initialization....");
	auto& net = the<GameNet>();
	showLinkAlerts();
	net.inGame = [this] { return type == StateType::Game; };
	net.onConnected = [this](bool again) {
		if (again)
			current->onReconnect();
		else
			current->onRun();
	};
	the<Info>().now_time = the<Clock>().steady();
	the<Stage>().root().add(ticker);
	ticker->every(tick, [this] { Update(); });
	the<AudioManager>().initSettings();
	the<AudioManager>().playMusic(AudioManager::gameMusic, true);
}

// The tick's function holds this object, so it must not outlive it.
GameContrl::~GameContrl() { ticker->remove(); }

void GameContrl::createState(StateType next) {
	// Set before the new state is made and entered, so that inGame already answers for it in
	// onEnter.
	type = next;
	// A state that ends in its own function stays until that function has returned.
	std::shared_ptr<State> former = std::exchange(current, makeState(type));
	the<Loop>().callLater([former] {});
	current->onEnter();
}

void GameContrl::Update() {
	auto& info = the<Info>();
	double now = the<Clock>().steady();
	// The constructor set now_time, so the first tick too measures a short span and not the whole
	// clock.
	info.elapse_time = now - info.now_time;
	info.now_time = now;
	the<Runner>().Update(now, info.elapse_time);
}

void GameContrl::logout() {
	the<GameNet>().DisconnectSocket(true);
	current->onStop();
	ModulesManager::endLogin();
	the<GameNet>().endLogin();
	fire(LOGIN_ENDED);
	the<MainScene>().changeScene("main");
	the<GetServerList>().fetch();
	createState(StateType::Login);
}

} // namespace mirevale
