#include "engine/base/Log.h"
#include "engine/base/Singletons.h"
#include "engine/net/MessageServer.h"
#include "engine/net/NetManager.h"
#include "engine/net/Sockets.h"
#include "tests/engine/WaitFor.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace engine;

namespace {
/// A client and a server in one program, with everything that they are told as lines.
class Connections : public testing::Test {
protected:
	Connections() {
		setLogSink([](std::string_view) {});
		net.onConnected(
		    [this](bool ok, int, int id) { told.push_back(fmt::format("{} {}", ok ? "connected" : "failed", id)); });
		net.onReceived([this](int message, int id, MessageReader& reader) {
			told.push_back(fmt::format("{} {} {}", message, id, reader.read<"s">()));
		});
		net.onDisconnected([this](int id) { told.push_back(fmt::format("disconnected {}", id)); });
		server.onConnected([this](int id) { client = id; });
		server.onDisconnected([this](int) { client = 0; });
		net.Start();
		EXPECT_TRUE(server.start());
	}
	~Connections() override { setLogSink(nullptr); }

	void update() {
		net.Update();
		server.update();
	}
	/// Goes on until so many lines have been told, and a little longer for any that shouldn't come.
	std::vector<std::string> wait(size_t lines) {
		EXPECT_TRUE(waitFor([this] { update(); }, [&] { return told.size() >= lines; }));
		for (int i = 0; i < 5; ++i) update();
		return std::exchange(told, {});
	}
	int connect() {
		int id = net.ConnectAsyn("localhost", server.port(), 5000);
		EXPECT_EQ(wait(1), std::vector{fmt::format("connected {}", id)});
		EXPECT_TRUE(waitFor([this] { update(); }, [this] { return client != 0; }));
		return id;
	}
	static MessageWriter text(int message, std::string_view content) {
		MessageWriter writer(message);
		writer.write<"s">(content);
		return writer;
	}

	Singletons program;
	NetManager net;
	MessageServer server;
	int client = 0;
	std::vector<std::string> told;
};
using Lines = std::vector<std::string>;

/// Someone who sends whatever bytes it likes.
struct Stranger final : Sockets::Owner {
	void opened(int, int) override { open = true; }
	size_t length(std::string_view bytes) override { return bytes.size(); }
	void received(int, std::string_view) override {}
	void closed(int) override { open = false; }

	bool open = false;
	Sockets sockets{*this};
};
} // namespace

TEST_F(Connections, CarryMessagesBothWaysInOrder) {
	int id = connect();
	std::string large(60'000, 'x');
	Lines expected;
	server.onReceived([&](int message, int from, MessageReader& reader) {
		auto word = reader.read<"s">();
		for (int i = 0; i < 100; ++i) server.send(from, text(message + i, word + large));
	});
	for (const char* word : {"a", "b"}) {
		EXPECT_TRUE(net.Send(id, text(11000, word)));
		for (int i = 0; i < 100; ++i) expected.push_back(fmt::format("{} {} {}", 11000 + i, id, word + large));
	}
	EXPECT_EQ(wait(200), expected);
	EXPECT_FALSE(net.Send(id, text(70000, "no such message")));
	EXPECT_FALSE(net.Send(id + 1, text(11000, "no such connection")));
}

TEST_F(Connections, TellEveryOutcomeOnce) {
	int free = server.port();
	server.stop();
	int refused = net.ConnectAsyn("127.0.0.1", free, 5000);
	EXPECT_TRUE(told.empty()) << "nothing may come outside Update";
	EXPECT_EQ(wait(1), Lines{fmt::format("failed {}", refused)});

	ASSERT_TRUE(server.start());
	int calledOff = net.ConnectAsyn("localhost", server.port(), 5000);
	net.Disconnect(calledOff);
	EXPECT_EQ(wait(1), Lines{fmt::format("failed {}", calledOff)});

	EXPECT_EQ(net.ConnectAsyn("", server.port(), 5000), -1);
	EXPECT_EQ(net.ConnectAsyn("localhost", 65536, 5000), -1);
}

TEST_F(Connections, GiveUpAfterTheTimeOut) {
	// Linux doesn't answer to more connections than wait to be taken.
	int deaf = ::socket(AF_INET, SOCK_STREAM, 0);
	sockaddr_in address{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
	socklen_t size = sizeof(address);
	auto* plain = reinterpret_cast<sockaddr*>(&address);
	ASSERT_EQ(::bind(deaf, plain, size), 0);
	ASSERT_EQ(::listen(deaf, 0), 0);
	ASSERT_EQ(::getsockname(deaf, plain, &size), 0);
	int first = ::socket(AF_INET, SOCK_STREAM, 0);
	ASSERT_EQ(::connect(first, plain, size), 0);

	int id = net.ConnectAsyn("127.0.0.1", ntohs(address.sin_port), 50);
	EXPECT_EQ(wait(1), Lines{fmt::format("failed {}", id)});
	::close(first);
	::close(deaf);
}

TEST_F(Connections, EndFromEitherSide) {
	int id = connect();
	server.send(client, text(10008, "last words"));
	net.Send(id, text(11000, "unread by the server"));
	server.disconnect(client);
	EXPECT_EQ(wait(2), (Lines{fmt::format("10008 {} last words", id), fmt::format("disconnected {}", id)}));
	EXPECT_FALSE(net.Send(id, text(11000, "too late")));

	id = connect();
	net.onReceived([&](int message, int, MessageReader&) {
		told.push_back(std::to_string(message));
		net.Disconnect(id);
	});
	server.send(client, text(1, ""));
	server.send(client, text(2, "nothing is received after Disconnect"));
	EXPECT_EQ(wait(2), (Lines{"1", fmt::format("disconnected {}", id)}));
	EXPECT_TRUE(waitFor([this] { update(); }, [this] { return client == 0; }));
}

TEST_F(Connections, SurviveHandlersThatFail) {
	int id = connect();
	net.onReceived([&](int message, int, MessageReader& reader) {
		told.push_back(std::to_string(message));
		if (message == 2) throw std::runtime_error("a fault of the handler");
		reader.read<"ii">();
	});
	for (int message : {1, 2, 3}) server.send(client, message, "");
	EXPECT_THROW(wait(3), std::runtime_error);
	EXPECT_EQ(wait(3), (Lines{"1", "2", "3"}));
	EXPECT_TRUE(net.Send(id, text(4, "still there")));
}

TEST_F(Connections, AFloodIsSpreadOverManySteps) {
	int id = connect();
	int received = 0;
	net.onReceived([&](int message, int, MessageReader&) {
		EXPECT_EQ(message, received++);
		std::this_thread::sleep_for(std::chrono::milliseconds(1));
	});
	for (int message = 0; message < 200; ++message) server.send(client, message, "");
	auto step = [&] {
		int before = received;
		update();
		EXPECT_LE(received - before, 10);
	};
	EXPECT_TRUE(waitFor(step, [&] { return received == 200; }));
	EXPECT_TRUE(net.Send(id, text(11000, "still there")));
}

TEST_F(Connections, EndWithWhoeverDoesntRead) {
	connect();
	std::string large(1'000'000, 'x');
	int sent = 0;
	while (sent < 100 && server.send(client, 1, large)) ++sent;
	EXPECT_LT(sent, 100);
	server.update();
	EXPECT_EQ(client, 0);
}

TEST_F(Connections, PutPiecesTogetherAndEndWithRubbish) {
	Lines received;
	server.onReceived([&](int message, int, MessageReader& reader) {
		received.push_back(fmt::format("{} {}", message, reader.read<"h">()));
	});
	using namespace std::string_literals;
	std::string two = "\4\0\0\0\1\0\7\0\4\0\0\0\2\0\x08\0"s;
	for (const std::string& rubbish : {"\0\0\0\0"s, "\1\0\0\0"s, "\1\0\x10\0"s, "GET / HTTP/1.1"s}) {
		Stranger stranger;
		auto step = [&] {
			stranger.sockets.update();
			server.update();
		};
		int id = stranger.sockets.connect("127.0.0.1", server.port(), 5000);
		ASSERT_TRUE(waitFor(step, [&] { return stranger.open; }));
		received.clear();
		for (char byte : two) {
			stranger.sockets.send(id, {{&byte, 1}});
			step();
		}
		EXPECT_TRUE(waitFor(step, [&] { return received.size() == 2; }));
		EXPECT_EQ(received, (Lines{"1 7", "2 8"}));
		stranger.sockets.send(id, {rubbish});
		EXPECT_TRUE(waitFor(step, [&] { return !stranger.open; }));
	}
}
