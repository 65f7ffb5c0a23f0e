#include "core/GameNet.h"
#include "engine/base/Loop.h"
#include "engine/files/Files.h"
#include "engine/net/MessageServer.h"
#include "engine/net/Sockets.h"
#include "engine/scene/Stage.h"
#include "tests/support/Driver.h"
#include "ui/linkAlerts.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr auto lostText = "您已经断开连接，是否重连？";
constexpr auto unstableText = "您的网络不稳定，请保证在网络通畅的情况下进行游戏";

/// The connection alone, with a server that only counts.
struct GameNetTest : testing::Test {
	GameNetTest() {
		server.onConnected([this](int id) {
			++links;
			link = id;
		});
		server.onDisconnected([this](int) { --links; });
		server.onReceived([this](int id, int, MessageReader&) { received.push_back(id); });
		server.start();
		turns = the<Loop>().everyTurn([this] { server.update(); });
		net().inGame = [this] { return inGame; };
		net().onConnected = [this](bool again) {
			outcomes += again ? "again " : "fresh ";
			if (again) net().resumed();
		};
	}
	static void start() {
		the<Files>().addSearchPath("src");
		the<Files>().addSearchPath("res");
		showLinkAlerts();
		the<Stage>().root().every(Stage::stepLength, [] { the<Runner>().Update(0, Stage::stepLength); });
	}
	GameNet& net() { return the<GameNet>(); }
	/// Waits for an alert to pop in and confirms it.
	void confirm(std::string_view text, double patience = 30) {
		client.waitForText(text, patience);
		client.pass(0.3);
		client.tap("确 认");
	}
	void connect() {
		net().AsyncConnectGameServer("127.0.0.1", server.port());
		client.waitFor([this] { return net().IsGameConnected() && links == 1; }, "the connection");
	}

	Driver client{start};
	MessageServer server;
	Ref<void> turns;
	int links = 0, link = 0;
	bool inGame = false;
	std::vector<int> received;
	std::string outcomes;
};

} // namespace

TEST_F(GameNetTest, ALostLinkIsTakenUpAgainOrLoggedInAfresh) {
	connect();
	for (bool playing : {false, true}) {
		inGame = playing;
		server.disconnect(link);
		confirm(lostText);
		client.waitFor([this] { return net().IsGameConnected(); }, "the new connection");
		EXPECT_EQ(net().is_reconnect, playing);
	}
	EXPECT_EQ(outcomes, "fresh fresh again ");

	server.disconnect(link);
	client.waitForText(lostText);
	connect();
	confirm(lostText);
	client.pass(1);
	EXPECT_EQ(outcomes, "fresh fresh again again ") << "a login in the meantime counts";
}

TEST_F(GameNetTest, AReconnectAfterAKickClosesTheLinkThatIsStillOpen) {
	connect();
	inGame = true;
	net().network_alert = false;
	net().Reconnect();
	client.waitFor([this] { return outcomes == "fresh again " && links == 1; }, "the new link alone");
	EXPECT_FALSE(client.shows(lostText));
}

TEST_F(GameNetTest, OnlyTheNewestConnectCounts) {
	net().AsyncConnectGameServer("127.0.0.1", server.port());
	net().AsyncConnectGameServer("127.0.0.1", server.port());
	client.waitFor([this] { return net().IsGameConnected(); }, "the connection");
	client.waitFor([this] { return links == 1; }, "the end of the other one");
	EXPECT_EQ(outcomes, "fresh ");
	EXPECT_FALSE(client.shows(lostText));
}

TEST_F(GameNetTest, FailedConnectsEndInOneAlertThatQuits) {
	int port = server.port();
	server.stop();
	// One that refuses is soon known to be down.
	for (auto [host, patience] : {std::pair("127.0.0.1", 8), {"", 30}}) {
		net().AsyncConnectGameServer(host, port);
		confirm(unstableText, patience);
		EXPECT_FALSE(net().IsGameConnected());
		EXPECT_TRUE(the<Loop>().ended());
	}
}

TEST_F(GameNetTest, ALongAnswerMayTakeItsTime) {
	struct SlowServer final : Sockets::Owner {
		void opened(int id, int) override { link = id; }
		size_t length(std::string_view bytes) override { return bytes.size(); }
		void received(int, std::string_view) override {}
		void closed(int) override {}
		int link = 0;
		Sockets sockets{*this};
	} slow;
	ASSERT_TRUE(slow.sockets.listen(0));
	const auto updates = the<Loop>().everyTurn([&] { slow.sockets.update(); });
	net().AsyncConnectGameServer("127.0.0.1", slow.sockets.port());
	client.waitFor([&] { return net().IsGameConnected() && slow.link; }, "the connection");
	net().SendToGame(MessageWriter(10000));
	slow.sockets.send(slow.link, {std::string_view("\x40\0\0\0", 4)});
	for (int second = 0; second < 30; ++second) {
		slow.sockets.send(slow.link, {"x"});
		client.pass(1);
	}
	EXPECT_TRUE(net().IsGameConnected());
	client.pass(10);
	EXPECT_FALSE(net().IsGameConnected()) << "nothing comes any more";
}

/// As the report of a fight on another server does, while this one goes on answering.
TEST_F(GameNetTest, AnAnswerUnderAnotherIdMayComeLate) {
	constexpr int fight = 38002, report = 38004, heartbeat = 13020;
	connect();
	std::string told;
	const auto order = [&] {
		const bool goes = net().order(
		    MessageWriter(fight), [&](MessageReader* answer) { told += answer ? "report " : "nothing "; }, report);
		net().sendHeartbeat();
		client.pass(0.1);
		for (int id : {fight, heartbeat}) server.send(link, MessageWriter(id));
		return goes;
	};
	EXPECT_TRUE(order());
	client.pass(4);
	EXPECT_FALSE(order()) << "it would be fought twice";
	server.send(link, MessageWriter(report));
	client.pass(0.1);
	EXPECT_EQ(told, "report ");

	EXPECT_TRUE(order());
	client.pass(9);
	EXPECT_EQ(told, "report nothing ") << "the server has refused it without a word";
	server.send(link, MessageWriter(report));
	client.pass(0.1);
	EXPECT_EQ(told, "report nothing report ") << "or it was slower than any other";
}

TEST_F(GameNetTest, NothingIsSentWithoutALink) {
	EXPECT_FALSE(net().SendToGame(MessageWriter(15001)));
	connect();
	EXPECT_TRUE(net().SendToGame(MessageWriter(15001)));
	EXPECT_FALSE(net().SendToGame(MessageWriter(15001).write<"c">(300))) << "300 doesn't fit a byte";
	net().DisconnectSocket(true);
	client.pass(1);
	EXPECT_FALSE(client.shows(lostText)) << "the client meant it";
	EXPECT_EQ(received, std::vector<int>{15001});
}

TEST_F(GameNetTest, AHandlerMayHandleAnotherMessageMeanwhile) {
	MessageWriter first(1), second(2);
	first.write<"ii">(1, 2);
	second.write<"i">(3);
	std::vector<int> read;
	net().RegisterMsgOperate(2, this, [&] { read.push_back(net().message().read<"i">()); });
	net().RegisterMsgOperate(1, this, [&] {
		read.push_back(net().message().read<"i">());
		MessageReader other(second.body());
		net().OnRecvMsg(2, other);
		read.push_back(net().message().read<"i">());
	});
	MessageReader reader(first.body());
	net().OnRecvMsg(1, reader);
	EXPECT_EQ(read, (std::vector<int>{1, 3, 2}));
	EXPECT_THROW(net().message(), MessageError);
}
