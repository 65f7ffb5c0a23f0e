#pragma once

#include "core/State.h"
#include "core/engine.h"
#include "engine/scene/Node.h"

#include <memory>

namespace mirevale {

/// The client's controller: builds the kernel and the features, ticks them, and leads through the states from the
/// connection to the game. Reached as the<GameContrl>().
class GameContrl {
public:
	/// Seconds between two ticks.
	static constexpr double tick = 0.0125;

	GameContrl();
	~GameContrl();

	/// Enters a state.
	void createState(StateType type);
	State& state() { return *current; }
	StateType stateType() const { return type; }

	/// Closes the connection and everything of this login, and goes back to the start screen.
	void logout();

private:
	void Update();

	std::unique_ptr<State> current;
	StateType type = StateType::Initialize;
	/// Carries the tick.
	Ref<Node> ticker;
};

} // namespace mirevale
