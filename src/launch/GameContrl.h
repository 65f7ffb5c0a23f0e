#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "launch/State.h"

#include <functional>
#include <memory>

namespace mirevale {

/// The client's controller: builds the kernel, ticks it, and leads through the states from the connection to the game.
/// Reached as the<GameContrl>().
class GameContrl {
public:
	/// Seconds between two ticks.
	static constexpr double tick = 0.0125;

	GameContrl();
	~GameContrl();

	/// Makes the state of the login or of the game, which know features.
	std::function<std::unique_ptr<State>(StateType)> makeState;

	/// Enters a state.
	void createState(StateType type);
	State& state() { return *current; }
	StateType stateType() const { return type; }

	/// Closes the connection and everything of this login, and goes back to the start screen. It may be called from
	/// anywhere, also from a button of a screen that goes.
	void logout();

private:
	void Update();

	std::unique_ptr<State> current = std::make_unique<State>();
	StateType type = StateType::Initialize;
	/// Carries the tick.
	Ref<Node> ticker;
};

} // namespace mirevale
