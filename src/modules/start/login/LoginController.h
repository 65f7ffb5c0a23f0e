#pragma once

#include "modules/start/login/RoleEntry.h"
#include "ui/BaseController.h"

#include <memory>

namespace mirevale::login {

class LoginFightView;

/// Leads the player from the start screen into the game: the account's login, the roles, a new role with its story and
/// first pet, and the way back in after the connection was lost.
class LoginController : public BaseController {
public:
	LoginController();
	~LoginController() override;

	/// Shows the start screen.
	void onEnter();
	/// Logs the account in again after the connection was lost in the middle of the game.
	void logInAgain();

	/// Logs in an account that needs no platform.
	void logIn(const std::string& account);
	void loggedIn();
	/// Logs in with what a platform told at its own login: texts as that channel's message wants them, the last of them
	/// no secret.
	void requestChannelLogin(int messageId, const std::vector<std::string>& texts);
	/// The channels answer like the plain login, then with the account, and some with one more text.
	void responseChannelLogin();
	void loggedInWithToken();
	void loggedInForPlatform();
	void loggedInByChannel();
	void rolesCame();
	void createRole(int job, int sex, const std::string& name);
	void roleCreated();
	/// Enters the game with a role; false when that could not be sent.
	bool enterGame(int roleId);
	void gameEntered();
	/// Gives a new role its first pet; false when that could not be sent.
	bool choosePet(int roleId, int choice);
	void petGiven();
	/// The server is about to close the link and tells why.
	void linkCloses();

private:
	/// Acts on the code that every login's answer begins with.
	void handleLogin(int code);
	/// The common part of the channels' answers: the code, the account and, if asked for, one more text.
	struct ChannelReply {
		int code;
		std::string account, extra;
	};
	ChannelReply channelReply(bool withExtra);
	/// Asks the platform for another login, and after too many failures for another account.
	void retry();
	/// Sends something that one of the login's functions answers; a second press means the first one.
	bool order(const MessageWriter& message, void (LoginController::*answered)());
	bool sendEntry(int roleId);
	/// A role was just made: its story begins, unless the store reviews the game.
	void welcome(int roleId);
	/// Story, battle and story again, then the choice of the first pet.
	void beginStory(int roleId);

	/// There only while it is shown.
	std::unique_ptr<LoginFightView> battle;
	/// Whether the answer about a new role is still to come.
	bool creating = false;
	/// The role that was entered last.
	int role = 0;
	/// A role that was just made and has no pet yet.
	int newRole = 0;
	/// How often its pet was asked for without an answer.
	int petRequests = 0;
};

} // namespace mirevale::login
