#pragma once

#include "localserver/Game.h"
#include "tests/support/Driver.h"

/// The whole game with a server of its own, from the start screen on.
class GameClient : public Driver {
public:
	/// The server fights no idle battles and has no activities unless it gets other options, so that only what a test
	/// does changes anything. The function may set what a platform or another edition would, before the client starts.
	explicit GameClient(const Options& options = {},
	                    localserver::Options serverOptions = {.idleBattles = false, .calendar = false},
	                    const std::function<void()>& prepare = nullptr);

	localserver::LocalServer& server();

	/// Logs in with the account that stands in the field, or with another one.
	void logIn(std::string_view account = {});
	/// From the start screen into the game with a role that is ready for it, as the function makes it. For every test
	/// that isn't about new players.
	localserver::Player& enterReady(const std::function<void(localserver::Player&)>& prepare = nullptr);
	/// From the start screen into the game the way that players go, with a new role if the account has none.
	void enterGame(std::string_view account = {});
	/// Goes on from a new role to the choice of its first pet.
	void skipStory();
	/// Waits until the game has loaded.
	bool waitForGame();
	/// Waits for an alert and presses one of its buttons.
	void answer(std::string_view question, std::string_view button = "确 认");
	/// Puts a text in place of what stands in a field, by typing.
	void fill(std::string_view field, std::string_view text);
};
