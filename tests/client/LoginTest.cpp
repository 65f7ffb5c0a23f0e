#include "core/Edition.h"
#include "engine/scene/Stage.h"
#include "launch/GameContrl.h"
#include "launch/MainScene.h"
#include "localserver/Faults.h"
#include "localserver/Game.h"
#include "player/BagController.h"
#include "player/RoleController.h"
#include "sdk/sdkUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Alert.h"

#include <gtest/gtest.h>

using namespace mirevale;

/// All of the way that a new player goes, and then the short one of every later day.
TEST(Login, LeadsFromTheStartScreenIntoTheGame) {
	TempFolder folder;
	{
		GameClient client({.folder = folder.path()});
		client.pass(2);
		client.savePicture("start");

		client.tap("serverBtn");
		client.pass(0.5);
		client.savePicture("servers");
		client.tap("10服");
		EXPECT_FALSE(client.shows("选择服务器"));
		EXPECT_TRUE(client.shows("10服"));

		client.tap("进入游戏");
		client.waitForText("创 建 角 色");
		client.savePicture("new role");
		client.fill("name", "云小舟");
		client.tap("confirm");

		client.waitForText("这是……谁家的茶田？");
		client.pass(1);
		client.savePicture("first story");
		client.waitForText("跳 过");
		client.pass(3);
		client.tap("跳 过");
		client.waitForText("会长：");
		client.pass(1);
		client.savePicture("second story");

		client.waitForText("选择伙伴", 15);
		client.pass(1.5);
		client.savePicture("first pet");
		client.tap("pet2");
		client.pass(0.5);
		client.savePicture("another pet");
		client.tap("confirm");
		client.waitFor([] { return the<GameContrl>().stateType() == StateType::Game; }, "the game");
		client.pass(1);
		client.savePicture("loading");
		client.waitForGame();
		client.pass(1);
		client.savePicture("game");
		ASSERT_TRUE(mainRole());
		EXPECT_EQ(mainRole()->name, "云小舟");
		EXPECT_EQ(client.server().game().records.players.at(0).starter, 600004);
	}
	GameClient client({.folder = folder.path(), .clock = 1'700'100'000});
	EXPECT_TRUE(client.shows("10服"));
	client.tap("进入游戏");
	client.waitForGame();
	EXPECT_EQ(mainRole()->name, "云小舟");
}

/// The link breaks wherever the player is before the game. One press takes up the way where it was.
TEST(Login, GoesOnAfterTheLinkBroke) {
	GameClient client;
	auto breakLink = [&](std::string_view where) {
		client.server().faults().closeLinks();
		client.waitForText("是否重连");
		client.pass(0.5);
		client.savePicture(where);
		client.answer("是否重连");
		client.pass(1);
		EXPECT_FALSE(client.shows("是否重连"));
	};
	client.logIn();
	client.waitForText("创 建 角 色");
	breakLink("cut at the new role");
	client.fill("name", "云小舟");
	client.server().faults().delay(10003, 5, 1);
	client.tap("confirm");
	client.pass(0.5);
	breakLink("cut before the answer about the new role");
	client.waitForText("茶田");
	breakLink("cut in the story");
	client.waitForText("跳 过", 20);
	client.pass(1);
	breakLink("cut in the first battle");
	client.skipStory();
	breakLink("cut at the first pet");
	client.tap("pet3");
	client.tap("confirm");
	client.waitForGame();
	EXPECT_EQ(client.server().game().records.players.at(0).starter, 600007);
	breakLink("cut in the game");
	EXPECT_EQ(the<GameContrl>().stateType(), StateType::Game);
	EXPECT_EQ(the<MainScene>().scene(), "scene2");
}

TEST(Login, ALostOrRefusedPetCanBeChosenAgain) {
	GameClient client;
	client.logIn();
	client.waitForText("创 建 角 色");
	client.tap("confirm");
	client.pass(0.3);
	client.tap({320, 150});
	client.pass(1);
	EXPECT_FALSE(client.shows("请求太频繁")) << "a second tap greets nobody with a fault";
	client.skipStory();
	for (bool refused : {true, false}) {
		auto& faults = client.server().faults();
		refused ? faults.refuse(10010, 0, 1) : faults.silence(10010, 1);
		client.tap("confirm");
		client.pass(9);
		client.tap("confirm");
		client.pass(0.5);
		EXPECT_TRUE(client.shows("选择伙伴")) << "no second request within ten seconds";
		client.pass(1);
	}
	// The server gave the pet, so it refuses to give another one.
	client.tap("confirm");
	client.waitForGame();
	EXPECT_FALSE(client.shows("选择失败"));
}

/// Also in the middle of the first requests nothing is forgotten.
TEST(Login, LoadingOutlivesALostLink) {
	GameClient client;
	client.server().game().records.add("test", "云小舟").starter = 600'001;
	auto& faults = client.server().faults();
	faults.hangUp(13001, 1);
	faults.hangUp(15001, 1);
	client.logIn();
	client.answer("是否重连");
	client.pass(1);
	client.answer("是否重连");
	client.waitForGame();
	client.pass(5);
	ASSERT_TRUE(mainRole());
	EXPECT_FALSE(owned().bag().empty());

	the<GameContrl>().logout();
	client.logIn();
	client.waitFor([] { return the<GameContrl>().stateType() == StateType::Game; }, "the loading bar");
	client.pass(2);
	faults.closeLinks();
	client.answer("是否重连");
	client.waitForGame();
	EXPECT_TRUE(mainRole());

	the<GameContrl>().logout();
	faults.silence(13001, 1);
	client.logIn();
	client.pass(15);
	// The new link takes its time.
	the<Runner>().RemoveRunObj(the<GameNet>());
	client.answer("是否重连");
	client.pass(0.5);
	the<Runner>().AddRunObj(the<GameNet>(), 1);
	client.waitForGame();
	EXPECT_TRUE(mainRole());

	// What the role wears is told with the same message, and isn't taken for the bag.
	the<GameContrl>().logout();
	faults.silence(15001, 1);
	client.logIn();
	client.waitForGame();
	EXPECT_FALSE(owned().bag().empty());
}

TEST(Login, ALogoutTakesTheQuestionsOfTheConnectionAlong) {
	GameClient client;
	client.enterReady();
	auto& faults = client.server().faults();
	for (bool kicked : {true, false}) {
		if (kicked) faults.push(MessageWriter(10008).write<"cc">(1, 0));
		faults.closeLinks();
		client.waitForText(kicked ? "您的账号在别处登录" : "是否重连");
		the<GameContrl>().logout();
		client.pass(1);
		EXPECT_FALSE(the<GameNet>().IsGameConnected());
		client.logIn();
		client.waitForGame();
	}
	faults.closeLinks();
	client.answer("是否重连");
}

/// Logins leave nothing on the screen and nothing that runs.
TEST(Login, TheTenthLoginFindsTheClientLikeTheSecond) {
	GameClient client;
	client.enterReady();
	std::function<size_t(const Node&)> nodes = [&](const Node& node) {
		size_t count = 1;
		for (const auto& child : node.children()) count += nodes(*child);
		return count;
	};
	std::vector<size_t> found;
	for (int i = 0; i < 10; ++i) {
		the<GameContrl>().logout();
		client.pass(1.5);
		found.push_back(nodes(the<Stage>().root()));
		client.logIn();
		client.waitForGame();
		client.pass(2);
	}
	EXPECT_EQ(found.back(), found[1]);
}

/// What the server may answer to a login, and what the player sees then.
TEST(Login, ToldWhyALoginFails) {
	GameClient client;
	auto& faults = client.server().faults();
	int logins = 0;
	setLogSink([&](std::string_view line) { logins += line.starts_with("send MSG to Game: 10000"); });

	faults.refuse(10000, -1);
	client.logIn();
	client.waitForText("登录失败，请重新登录");
	client.pass(10);
	EXPECT_EQ(logins, 5) << "then the account is logged out, and the player may try again";
	faults.clear();

	faults.refuse(10000, -2, 1);
	client.tap("进入游戏");
	client.waitForText("服务器爆满，请耐心等待(1");
	client.savePicture("full");
	client.pass(10);
	EXPECT_TRUE(client.shows("服务器爆满"));
	client.waitForText("创 建 角 色");

	faults.refuse(10003, 4, 1);
	client.tap("confirm");
	client.waitForText("名字已存在");
	client.pass(3);
	client.tap("confirm");
	client.waitForText("茶田");

	faults.push(MessageWriter(10008).write<"cc">(3, 0));
	faults.closeLinks();
	client.waitForText("服务器维护中");
	client.pass(3);
	EXPECT_FALSE(client.shows("是否重连"));
	client.answer("服务器维护中");
	client.skipStory();
	setLogSink(nullptr);
}

/// Whoever taps on and on while a server takes its time gets in all the same, and once.
TEST(Login, ImpatientTapsDisturbNothing) {
	GameClient client;
	auto& faults = client.server().faults();
	auto tapOn = [&](std::string_view button, double seconds) {
		for (double passed = 0; passed < seconds; passed += 1.2) {
			if (client.find(button)) client.tap(*client.find(button));
			client.pass(1.2);
		}
	};
	faults.delay(10000, 3);
	tapOn("loginBtn", 8);
	EXPECT_TRUE(client.shows("创 建 角 色"));

	faults.delay(10003, 7);
	tapOn("confirm", 6);
	client.waitForText("茶田");
	client.pass(8);
	for (const char* fault : {"创建失败", "名字已存在", "请求太频繁"}) EXPECT_FALSE(client.shows(fault));
	client.skipStory();
	faults.delay(10004, 7);
	client.tap("confirm");
	client.waitForGame();
	client.pass(8);
	EXPECT_EQ(the<GameContrl>().stateType(), StateType::Game);
	EXPECT_EQ(client.server().game().records.players.size(), 1u);

	the<GameContrl>().logout();
	client.server().game().records.add("test", "云小渡").starter = 600'001;
	client.waitForText("进入游戏");
	client.pass(1);
	client.logIn();
	client.waitForText("选择角色");
	tapOn("role", 6);
	client.waitForGame();
	client.pass(9);
	EXPECT_EQ(the<GameContrl>().stateType(), StateType::Game);
	EXPECT_TRUE(mainRole());
}

TEST(Login, AnAnswerThatIsLostOrCantBeReadIsNotWaitedForForEver) {
	for (bool lost : {true, false}) {
		SCOPED_TRACE(lost);
		GameClient client;
		client.server().game().records.add("test", "云小舟").starter = 600'001;
		auto& faults = client.server().faults();
		lost ? faults.silence(10000, 1) : faults.cutShort(10004, 0, 1);
		client.logIn();
		client.pass(9);
		EXPECT_FALSE(client.shows("是否重连"));
		client.pass(3);
		client.answer("是否重连");
		client.waitForGame();
	}
}

/// As when a phone changes from one network to another.
TEST(Login, AServerThatIsGoneForAMomentEndsNoGame) {
	GameClient client;
	client.enterReady();
	auto& faults = client.server().faults();
	bool agreed = false;
	the<Alert>().showAlert({.content = "是否购买？", .confirm = [&] { agreed = true; }});
	faults.stopListening();
	client.answer("是否重连");
	client.waitForText("重新连接中");
	client.pass(0.5);
	const auto confirm = client.find("confirmBtn");
	client.tap(confirm->toScreen({20, 20}));
	EXPECT_FALSE(agreed) << "nobody would hear it";
	client.pass(7.5);
	faults.startListening();
	client.pass(3);
	EXPECT_TRUE(the<GameNet>().IsGameConnected());
	EXPECT_FALSE(client.shows("重新连接中"));
	client.answer("是否购买？");
	EXPECT_TRUE(agreed);
}

TEST(Login, ALogoutLeadsToTheStartScreenOnAnyChannel) {
	GameClient client;
	client.server().game().records.add("test", "云小舟").starter = 600'001;
	client.logIn("test?102");
	client.waitForGame();
	the<sdk::SdkUtils>().sdk().logout();
	client.pass(3);
	EXPECT_FALSE(the<GameNet>().IsGameConnected());
}

TEST(Login, WhoIsNotLetBackInStartsAnew) {
	for (int code : {-1, 0}) {
		GameClient client;
		client.enterReady();
		client.server().faults().refuse(10000, code, 1);
		client.server().faults().closeLinks();
		client.answer("是否重连");
		client.waitFor([] { return the<GameContrl>().stateType() == StateType::Login; }, "the start screen");
		client.waitForGame();
		EXPECT_FALSE(the<GameNet>().is_reconnect) << "this was a fresh login";
	}
}

TEST(Login, AnotherAccountSeesNothingOfTheFirst) {
	GameClient client;
	client.enterReady();
	the<sdk::SdkUtils>().sdk().logout();
	client.waitForText("进入游戏");
	EXPECT_FALSE(mainRole());
	client.pass(1);
	client.savePicture("after a logout");
	client.enterGame("second");
	const auto& players = client.server().game().records.players;
	ASSERT_EQ(players.size(), 2u);
	EXPECT_EQ(mainRole()->name, players[1].name);
	EXPECT_EQ(players[1].account, "second");
}

TEST(Login, SeveralRolesAreListedByLevel) {
	GameClient client;
	auto& records = client.server().game().records;
	for (const auto& [name, level] : {std::pair("五级", 5), {"[image=x][/image]", 30}, {"十二级", 12}})
		records.add("test", name).level = level;
	client.logIn();
	client.waitForText("选择角色");
	client.savePicture("roles");
	float last = 2000;
	for (auto level : {"Lv.30", "Lv.12", "Lv.5"}) {
		float height = client.find(level)->toScreen({0, 0}).y;
		EXPECT_LT(height, last);
		last = height;
	}
	client.tap("[image=x]");
	client.waitForGame();
	// Somebody else plays another role of the account meanwhile.
	records.players[0].entered = client.server().game().now() + 60;
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(3);
	EXPECT_TRUE(the<GameNet>().IsGameConnected());
	EXPECT_EQ(mainRole()->key.id, records.players[1].id);
}

TEST(Login, ClosedServersAreRefusedWithTheirReason) {
	GameClient client;
	client.tap("serverBtn");
	client.tap("6服");
	client.waitForText("会长给大家泡好了茶");
	client.pass(0.5);
	client.savePicture("maintenance");
	client.answer("会长给大家泡好了茶");
	client.tap("12服");
	client.answer("12服 石磨坊 将于12月1日上午10点开启，敬请期待！");
	EXPECT_TRUE(client.shows("选择服务器"));
	client.tap({20, 1100});
	EXPECT_FALSE(client.shows("选择服务器"));
	EXPECT_TRUE(client.shows("11服"));
}

TEST(Login, LongListsOfServersUnfoldInGroups) {
	GameClient client({}, {.servers = 45});
	client.tap("serverBtn");
	client.pass(1);
	client.savePicture("groups");
	EXPECT_TRUE(client.shows("45服"));
	client.tap("1-20服");
	client.pass(1);
	client.savePicture("last group");
	EXPECT_FALSE(client.shows("45服"));
	client.tap("18服");
	EXPECT_TRUE(client.shows("18服"));
	EXPECT_FALSE(client.shows("选择服务器"));
}

TEST(Login, WithoutServersTheListCanBeFetchedAgain) {
	GameClient client({}, {.servers = 0});
	client.tap("进入游戏");
	client.waitForText("请先选择服务器！");
	client.savePicture("no servers");
	client.tap("serverBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("暂无服务器，点此刷新"));
}

/// A game that runs isn't entered anew, which would close every screen.
TEST(Login, AnsweredTwiceItChangesNothing) {
	GameClient client;
	const auto& player = client.enterReady();
	client.pass(1);
	client.tap("Button_5");
	client.pass(0.5);
	client.server().faults().push(MessageWriter(10000).write<"ici">(player.id, 1, 0));
	client.pass(3);
	EXPECT_TRUE(client.shows("背 包"));
}

TEST(Login, AStoresReviewGoesStraightIntoTheGame) {
	GameClient client({}, {}, [] { the<Edition>().MIREVALE_EXAMINE = true; });
	client.server().faults().hangUp(10010, 1);
	client.logIn();
	client.waitForText("创 建 角 色");
	client.tap("confirm");
	client.answer("是否重连");
	client.pass(1);
	client.tap("confirm");
	client.waitForGame();
	EXPECT_EQ(client.server().game().records.players.at(0).starter, 600010);
}
