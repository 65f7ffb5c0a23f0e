#pragma once

#include "core/State.h"
#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"

namespace mirevale::login {

/// A role is in the game. First waits behind a loading bar for the role and its items, then starts the game.
class GameState : public State {
public:
	/// Without an answer for so many seconds the link counts as lost.
	static constexpr double longestWait = 60;

	~GameState() override;

	void onEnter() override;
	void onRun(int reached) override;
	void onReconnect() override;
	void onStop() override;

private:
	void load();
	void startGame();

	/// The loading screen; nothing once the game runs.
	Ref<Node> loading;
	Ref<LoadingBar> bar;
	Ref<Label> text;
	int percent = 0, arrivals = 0;
	/// Holds the pictures of the home screen.
	Ref<void> home;
	/// Steps since the last arrival.
	int waited = 0;
};

} // namespace mirevale::login
