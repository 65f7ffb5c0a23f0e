#pragma once

#include "engine/base/Ref.h"

#include <functional>
#include <mutex>
#include <vector>

namespace engine {

/// What the main loop does for others in each of its turns. Reached as the<Loop>().
class Loop {
public:
	/// Calls a function on the main thread once everything that runs now has returned. Any thread may call this.
	void callLater(std::function<void()> function);

	/// Calls a function in every turn for as long as the returned reference is kept.
	[[nodiscard]] Ref<void> everyTurn(std::function<void()> function);

	/// Whoever waits for an answer from outside the program keeps the returned reference meanwhile: tests let time pass
	/// much faster than it does, and slow down for this.
	[[nodiscard]] Ref<void> awaitAnswer() { return awaited; }
	bool awaiting() const { return awaited.use_count() > 1; }

	/// One turn: first everything that is called in every turn, then what was put off until now.
	void turn();

	/// Ends the program after this turn.
	void quit() { over = true; }
	bool ended() const { return over; }

private:
	std::mutex lock;
	std::vector<std::function<void()>> later;
	std::vector<std::weak_ptr<std::function<void()>>> repeated;
	Ref<bool> awaited = make<bool>();
	bool over = false;
};

} // namespace engine
