#pragma once

namespace mirevale {

enum class StateType { Initialize, Login, Game };

/// What the client does between two changes of its state. The client is always in one of them.
class State {
public:
	virtual ~State() = default;

	virtual void onEnter() {}
	/// A fresh connection is up.
	virtual void onRun() {}
	/// A lost connection is up again.
	virtual void onReconnect() {}
	/// The state has done what it is for.
	virtual void onFinish() {}
	/// The player logs out.
	virtual void onStop() {}
};

} // namespace mirevale
