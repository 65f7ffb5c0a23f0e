#pragma once

#include "core/EventSystem.h"
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "launch/State.h"

namespace mirevale::login {

/// A role is in the game. First waits behind a loading bar for the role and its items, then starts the game.
class GameState : public State {
public:
	/// The function makes the features that listen to the server from the start of the game.
	explicit GameState(std::function<void()> newFeatures)
	    : createFeatures(std::move(newFeatures)) {}
	~GameState() override;

	void onEnter() override;
	void onReconnect() override;
	void onStop() override;

private:
	/// Something that the game needs has come: the bar goes at least so far.
	void onArrival(int reached);
	void load();
	void startGame();

	const std::function<void()> createFeatures;
	/// The loading screen; nothing once the game runs.
	Ref<Node> loading;
	Ref<LoadingBar> bar;
	Ref<Label> text;
	int percent = 0, arrivals = 0;
	/// Holds the pictures of the home screen.
	Ref<void> home;
	Binding arrived, levelUp;
};

} // namespace mirevale::login
