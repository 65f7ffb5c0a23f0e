#pragma once

#include "core/engine.h"

#include <functional>
#include <string>
#include <vector>

namespace mirevale::sdk {

/// What a platform's account needs of the game's own login, whose feature says how it is done.
struct GameLogin : Transient {
	/// Shows the start screen.
	std::function<void()> show;
	/// Logs in an account that needs no platform.
	std::function<void(const std::string& account)> logIn;
	/// Logs in with what a platform told at its own login: texts as that channel's message wants them, the last of them
	/// no secret.
	std::function<void(int messageId, const std::vector<std::string>& texts)> logInByChannel;
};

} // namespace mirevale::sdk
