#pragma once

#include "base/BaseController.h"
#include "modules/login/LoginEventType.h"

namespace mirevale::login {

/// Leads the player from the start screen into the game.
class LoginController : public Controller<LoginController> {
public:
	/// Shows the start screen.
	void onEnter();
	/// Hides every panel of the login.
	void onExit();
	/// Rebuilds the list of servers from the one that was fetched last.
	void createServerList();
	/// Logs the account in again after the connection was lost in the middle of the game.
	void logInAgain();

	EventSystem eventDispatcher;
	/// While true, the next login at the platform only signs in there, without connecting to the game server.
	bool first_login = false;
};

} // namespace mirevale::login
