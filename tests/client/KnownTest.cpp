#include "core/CoreEvents.h"
#include "engine/base/Loop.h"
#include "engine/files/Files.h"
#include "engine/net/MessageServer.h"
#include "engine/scene/Stage.h"
#include "modules/guild/guild/guild_lang.h"
#include "tests/support/Driver.h"
#include "ui/BaseView.h"
#include "ui/ModulesManager.h"
#include "ui/RefusedAnswer.h"
#include "ui/linkAlerts.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr int question = 18020, buying = 18019, other = 18018, refusable = 18007;

/// A shop with one price, which rises with each purchase unless the test sets it.
struct Offer {
	void read(MessageReader& message) { price = message.read<"i">(); }
	int price = 0;
};

struct KnownTest : testing::Test {
	KnownTest() {
		server.onConnected([this](int id) { link = id; });
		server.onReceived([this](int id, int, MessageReader& in) {
			received.push_back(id);
			if (silent.contains(id)) return;
			if (id == question)
				late.push_back(MessageWriter(question).write<"i">(price));
			else
				late.push_back(MessageWriter(id).write<"ci">(result, id == other ? in.read<"i">() : price));
			if (!holds) answer();
		});
		server.start();
		turns = the<Loop>().everyTurn([this] { server.update(); });
		the<GameNet>().AsyncConnectGameServer("127.0.0.1", server.port());
		client.waitFor([] { return the<GameNet>().IsGameConnected(); }, "the connection");
	}
	static void start() {
		the<Files>().addSearchPath("src");
		the<Files>().addSearchPath("res");
		showLinkAlerts();
		the<Stage>().root().every(Stage::stepLength, [] { the<Runner>().Update(0, Stage::stepLength); });
		// What the game says all the time.
		the<Stage>().root().every(5, [] { the<GameNet>().SendToGame(MessageWriter(13020)); });
	}
	/// Lets what the server has held back come.
	void answer() {
		for (const auto& message : std::exchange(late, {})) server.send(link, message);
	}
	void open() {
		watching = offer.watch([this] { return looks; }, [this](const Offer& now) { shown.push_back(now.price); });
		offer.ask();
		client.pass(0.3);
	}
	bool buy() {
		return offer.order({.message = MessageWriter(buying),
		                    .price = &Offer::price,
		                    .done = [this](MessageReader& in) { paid.push_back(in.read<"i">()); }});
	}
	auto count(int id) const { return std::ranges::count(received, id); }

	Driver client{start};
	MessageServer server;
	Ref<void> turns;
	int link = 0, price = 10, result = 1;
	bool holds = false, looks = true;
	std::set<int> silent;
	std::vector<MessageWriter> late;
	std::vector<int> received, shown, paid;
	Known<Offer> offer{question, guild::guild_lang};
	Binding watching;
};

} // namespace

TEST_F(KnownTest, IsAskedWheneverItMayHaveChangedWhileSomebodyLooks) {
	EXPECT_FALSE(buy()) << "no price was seen";
	open();
	EXPECT_EQ(shown.back(), 10);
	price = 20;
	EXPECT_TRUE(buy());
	client.pass(0.3);
	EXPECT_EQ(shown.back(), 20) << "after an order";
	price = 30;
	fire(ASK_ANEW);
	client.pass(0.3);
	EXPECT_EQ(shown.back(), 30);
	looks = false;
	const auto before = count(question);
	fire(ASK_ANEW);
	client.pass(0.3);
	EXPECT_EQ(count(question), before);
}

TEST_F(KnownTest, IsAskedAgainAndAgainOnlyWhileThePlayerSeesIt) {
	offer.askEvery(10);
	const Binding follower = offer.watch(nullptr, [](const Offer&) {});
	open();
	price = 20;
	client.pass(11);
	EXPECT_EQ(shown.back(), 20);
	looks = false;
	const auto before = count(question);
	client.pass(30);
	EXPECT_EQ(count(question), before);
}

TEST_F(KnownTest, AnOrderGoesOutOnceAndAtThePriceThatWasSeen) {
	open();
	EXPECT_TRUE(buy());
	EXPECT_FALSE(buy()) << "the same press";
	client.pass(0.3);
	price = 20;
	fire(ASK_ANEW);
	// The new price isn't known yet: the press waits for it, and the player is asked about more.
	EXPECT_TRUE(buy());
	client.waitForText("现在需要20钻石，是否继续？");
	EXPECT_EQ(count(buying), 1);
	client.pass(0.3);
	client.tap("确 认");
	client.pass(0.3);
	EXPECT_EQ(paid, (std::vector{10, 20}));
	price = 5;
	fire(ASK_ANEW);
	buy();
	client.pass(0.3);
	EXPECT_EQ(paid, (std::vector{10, 20, 5})) << "nobody minds paying less";
}

TEST_F(KnownTest, ATickHoldsUpToItsPrice) {
	open();
	auto order = [&](int at) {
		price = at;
		fire(ASK_ANEW);
		client.pass(0.3);
		offer.order({.message = MessageWriter(buying), .price = &Offer::price, .question = [](const Offer& now) {
			             return AlertRequest{.content = fmt::format("花费{}钻石？", now.price), .tickKey = "buy"};
		             }});
		client.pass(0.5);
	};
	auto agree = [&] {
		client.tap("勾选后本次登录不再提示");
		client.tap("确 认");
		client.pass(0.3);
	};
	// A price that was seen is none that was agreed to.
	order(30);
	client.tap("取 消");
	client.pass(0.3);
	order(10);
	agree();
	order(5);
	EXPECT_EQ(count(buying), 2);
	order(20);
	EXPECT_TRUE(client.shows("花费20钻石？"));
	agree();
	order(20);
	EXPECT_EQ(count(buying), 4);
}

TEST_F(KnownTest, ASecondPressIsTheFirstOneUntilItIsShownWhatCameOfIt) {
	open();
	silent = {question};
	auto press = [this](int number) { return offer.order({.message = MessageWriter(other).write<"i">(number)}); };
	auto show = [this] {
		server.send(link, MessageWriter(question).write<"i">(price));
		client.pass(0.1);
	};
	EXPECT_TRUE(press(1));
	client.pass(0.3);
	EXPECT_FALSE(press(1)) << "it isn't shown yet what came of it";
	show();
	EXPECT_TRUE(press(1));
	client.pass(0.3);
	EXPECT_TRUE(press(2)) << "something else needn't wait";
}

TEST_F(KnownTest, WhatCameOfAnOrderIsShownThoughAnAnswerIsLost) {
	open();
	for (int lost : {question, buying}) {
		silent = {lost};
		price += 10;
		EXPECT_TRUE(buy());
		client.pass(1);
		silent.clear();
		client.waitFor([this] { return shown.back() == price; }, fmt::format("what came of it, without {}", lost), 20);
	}
}

TEST_F(KnownTest, WhatIsLostWithTheLinkIsntPaidTwice) {
	open();
	Orders orders(guild::guild_lang);
	auto exchange = [&] { return orders.order({.message = MessageWriter(other).write<"i">(1)}); };
	auto& net = the<GameNet>();
	net.inGame = [] { return true; };
	silent = {buying, other};
	EXPECT_TRUE(buy() && exchange());
	client.pass(0.3);
	// It has to be known even where nobody looks at it.
	looks = false;
	net.Reconnect();
	client.waitFor([&] { return net.links() == 2; }, "the new link");
	EXPECT_FALSE(buy() || exchange()) << "the server doesn't know the player yet";
	net.resumed();
	EXPECT_FALSE(buy() || exchange()) << "it isn't shown yet what came of the first";
	client.pass(0.3);
	EXPECT_TRUE(buy() && exchange());
}

TEST_F(KnownTest, WhatWasToldOfOneThingIsntTakenForAnother) {
	int shelf = 1;
	Known<Offer> onShelf{question, [&](MessageWriter& out) { out.write<"i">(shelf); }, guild::guild_lang};
	onShelf.ask();
	client.pass(0.3);
	EXPECT_TRUE(onShelf);
	for (int next : {2, 3}) {
		holds = true;
		shelf = next;
		onShelf.ask();
		client.pass(0.1);
		EXPECT_FALSE(onShelf);
	}
	price = 20;
	holds = false;
	answer();
	client.pass(0.3);
	EXPECT_EQ(onShelf.orEmpty().price, 20);
}

TEST_F(KnownTest, AStallThatEndsBitByBitLosesNoOrder) {
	open();
	holds = true;
	client.pass(11);
	EXPECT_TRUE(buy());
	// The answers to what was said all the time come one by one, behind what is said now.
	for (int i = 0; i < 2; ++i) {
		client.pass(5);
		server.send(link, late.front());
		late.erase(late.begin());
	}
	client.pass(4);
	EXPECT_FALSE(buy()) << "it is still on its way";
	answer();
	client.pass(0.3);
	EXPECT_EQ(paid, (std::vector{10}));
}

TEST_F(KnownTest, ALostAnswerSoonHoldsUpNoOther) {
	auto fight = [this](int number) {
		return offer.order({.message = MessageWriter(other).write<"i">(number), .alone = true});
	};
	silent = {other};
	EXPECT_TRUE(fight(1));
	client.pass(1);
	EXPECT_FALSE(fight(2));
	client.pass(3);
	EXPECT_TRUE(fight(2)) << "what was said right behind the first one was answered";
	client.pass(0.5);
	EXPECT_LE(count(13020), 1) << "whose heart beats faster is taken for a cheat";
}

TEST_F(KnownTest, WhatIsToldUnaskedIsNoAnswer) {
	open();
	holds = true;
	price = 20;
	EXPECT_TRUE(buy());
	server.send(link, MessageWriter(question).write<"i">(10));
	client.pass(0.3);
	offer.order({.message = MessageWriter(other).write<"i">(1), .price = &Offer::price});
	client.pass(0.3);
	EXPECT_EQ(count(other), 0) << "the first one may have raised the price";
	holds = false;
	answer();
	client.waitForText("现在需要20钻石，是否继续？");
}

TEST_F(KnownTest, APriceThatIsAskedForFirstIsAgreedToOnce) {
	client.pass(0.3);
	auto order = [this] {
		return offer.order({.message = MessageWriter(buying), .price = &Offer::price, .question = [](const Offer& now) {
			                    return AlertRequest{.content = fmt::format("{}钻石？", now.price)};
		                    }});
	};
	EXPECT_TRUE(order());
	the<ModulesManager>().closeAllView();
	client.pass(0.3);
	EXPECT_FALSE(client.shows("10钻石？")) << "the player has gone elsewhere";
	offer.forget();
	EXPECT_TRUE(order());
	client.waitForText("10钻石？");
	EXPECT_EQ(count(buying), 0);
	client.pass(0.3);
	client.tap("确 认");
	client.pass(0.3);
	EXPECT_EQ(count(buying), 1);
}

TEST_F(KnownTest, EachOfSeveralQuickOrdersGoesOut) {
	open();
	for (int number : {1, 2, 2, 3})
		offer.order({.message = MessageWriter(other).write<"i">(number), .stands = [](const Offer&) { return true; }});
	client.pass(1);
	EXPECT_EQ(count(other), 3);
}

TEST_F(KnownTest, AnOrderDoesntWaitForever) {
	open();
	silent = {question};
	fire(ASK_ANEW);
	EXPECT_TRUE(buy()) << "it waits for the price";
	client.pass(1);
	silent.clear();
	client.pass(12);
	EXPECT_EQ(paid, (std::vector<int>{})) << "the player thinks of something else by now";
	EXPECT_TRUE(buy());
	client.pass(0.3);
	EXPECT_EQ(paid, (std::vector{10}));
}

TEST_F(KnownTest, AnAnswerThatNeverComesHoldsUpNoOther) {
	silent = {question};
	open();
	silent = {};
	// Something else is to be told now.
	offer.forget();
	offer.ask();
	client.waitFor([this] { return !shown.empty(); }, "the answer", 20);
}

TEST_F(KnownTest, AnOlderAnswerTakesNoNewerOnesPlace) {
	open();
	holds = true;
	offer.ask();
	client.pass(0.1);
	offer.order({.message = MessageWriter(other).write<"i">(1)});
	client.pass(0.1);
	price = 20;
	holds = false;
	answer();
	client.pass(0.5);
	EXPECT_EQ(shown, (std::vector{10, 20}));
	EXPECT_TRUE(offer.isCurrent());
}

TEST_F(KnownTest, ARefusedQuestionChangesNothing) {
	struct Shelf {
		void read(MessageReader& message) {
			if (const int code = message.read<"c">(); code != 1) throw RefusedAnswer{code};
			price = message.read<"i">();
		}
		int price = 0;
	};
	Known<Shelf> shelf{refusable, guild::guild_lang};
	shelf.ask();
	client.pass(0.3);
	EXPECT_EQ(shelf.orEmpty().price, 10);
	result = 2;
	shelf.ask();
	client.waitForText(std::string(guild::guild_lang.result(2)));
	EXPECT_EQ(shelf.orEmpty().price, 10);
}

TEST_F(KnownTest, AnswersKnowWhatWasAsked) {
	std::string told;
	auto order = [&](int number) {
		return offer.order(
		    {.message = MessageWriter(other).write<"i">(number),
		     .done = [&told, number](MessageReader& in) { told += fmt::format("{}={} ", number, in.read<"i">()); }});
	};
	silent = {other};
	order(1);
	order(2);
	client.pass(1);
	EXPECT_EQ(count(other), 1) << "one at a time";
	silent.clear();
	order(3);
	client.pass(18);
	EXPECT_EQ(told, "2=2 3=3 ") << "the first never got an answer";

	result = 2;
	order(4);
	client.waitForText(std::string(guild::guild_lang.result(2)));
	EXPECT_EQ(told, "2=2 3=3 ");
	silent = {other};
	order(5);
	client.pass(0.3);
	server.disconnect(link);
	client.waitForText("您已经断开连接，是否重连？");
	EXPECT_FALSE(the<GameNet>().awaits(other)) << "the answer is lost";
}
