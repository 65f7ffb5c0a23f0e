#pragma once

#include "engine/net/NetManager.h"
#include "tests/support/GameClient.h"

#include <deque>

/// Another player on the server of a test's client. It has no screens: it says what it wants in messages, and keeps all
/// that it hears.
///
///     Neighbour friendly(client, "苏小满");
///     friendly.say(MessageWriter(11000).write<"cs">(1, "你好"));
///     EXPECT_TRUE(friendly.hears(61106));
class Neighbour {
public:
	/// Enters the game with a new role.
	Neighbour(GameClient& newClient, const std::string& name,
	          const std::function<void(localserver::Player&)>& prepare = nullptr);

	void say(const engine::MessageWriter& message);
	/// Waits for a message; gives the body of the oldest one with this id that wasn't read yet, or nothing.
	std::optional<std::string> hears(int id, double limit = 5);
	/// Says something and gives the first byte of the answer.
	int ask(const engine::MessageWriter& message);

	localserver::Player& role;

private:
	GameClient& client;
	engine::NetManager net;
	int link = 0;
	std::deque<std::pair<int, std::string>> heard;
};
