#pragma once

#include "launch/State.h"

namespace mirevale::login {

/// Shows the start screen; a fresh connection logs in to the game server.
class LoginState : public State {
public:
	void onEnter() override;
	void onRun() override;
	void onFinish() override;
};

} // namespace mirevale::login
