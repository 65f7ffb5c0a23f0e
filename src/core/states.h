#pragma once

#include "core/State.h"
#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"

namespace mirevale {

/// Passes straight to the login.
class ConnectState : public State {
public:
	void onEnter() override;
};

/// Shows the start screen; a fresh connection logs in to the game server.
class LoginState : public State {
public:
	void onEnter() override;
	void onRun(int percent = 0) override;
	void onFinish() override;
};

/// Waits behind a loading bar for the role and its items, then starts the game.
class GameState : public State {
public:
	void onEnter() override;
	/// One of the two things that loading waits for has arrived; the bar stands at least at this percentage.
	void onRun(int percent = 0) override;
	void onStop() override;

private:
	void load();
	void startGame();

	int percent = 0, arrivals = 0;
	/// There only while the game loads.
	Ref<Node> loading;
	Ref<LoadingBar> bar;
	Ref<Label> text;
};

} // namespace mirevale
