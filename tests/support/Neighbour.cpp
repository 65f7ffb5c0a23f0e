/*
 * Talks to the test's server over a connection of its own. Incoming messages are queued in heard,
 * from which hears() picks by id. Here net.Update() is called only inside the client's waitFor(),
 * so the client goes on step by step while the neighbour waits.
 */
#include "tests/support/Neighbour.h"

#include "engine/net/Digest.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using engine::MessageReader;
using engine::MessageWriter;

Neighbour::Neighbour(GameClient& newClient, const std::string& name,
                     const std::function<void(localserver::Player&)>& prepare)
    : role(newClient.server().game().records.add("neighbour " + name, name))
    , client(newClient) {
	role.starter = 600'004;
	if (prepare) prepare(role);
	// While link is 0 there is no answer yet; a failed connection sets -1, so the wait below ends
	// either way.
	net.onConnected([this](bool ok, int, int id) { link = ok ? id : -1; });
	net.onReceived([this](int id, int, MessageReader& reader) { heard.emplace_back(id, reader.unread()); });
	net.Start();
	net.ConnectAsyn("127.0.0.1", client.server().port(), 5000);
	client.waitFor(
	    [this] {
		    net.Update();
		    return link != 0;
	    },
	    "the neighbour's connection");

	auto& game = client.server().game();
	const int time = static_cast<int>(game.now()), channel = 11111;
	// Role 7 signs "7", the time and the key joined in one string. The messages carry the same
	// time that was signed.
	auto sign = [&](const std::string& what) { return engine::md5(fmt::format("{}{}{}", what, time, game.loginKey)); };
	say(MessageWriter(10000).write<"ishs">(time, role.account, channel, sign(role.account + std::to_string(channel))));
	EXPECT_EQ(ask(MessageWriter(10004).write<"iis">(role.id, time, sign(std::to_string(role.id)))), 1);
}

void Neighbour::say(const MessageWriter& message) { net.Send(link, message); }

std::optional<std::string> Neighbour::hears(int id, double limit) {
	std::optional<std::string> body;
	client.waitFor(
	    [&] {
		    net.Update();
		    auto found = std::ranges::find(heard, id, &std::pair<int, std::string>::first);
		    if (found == heard.end()) return false;
		    body = std::move(found->second);
		    heard.erase(found);
		    return true;
	    },
	    fmt::format("message {} to {}", id, role.name), limit);
	return body;
}

int Neighbour::ask(const MessageWriter& message) {
	say(message);
	// The answer is told by the id of the question, so an older unread message with that id would
	// be taken first. A first byte of 255 gives -1; an empty answer or none gives -99.
	auto body = hears(message.id());
	return body && !body->empty() ? static_cast<signed char>(body->front()) : -99;
}
