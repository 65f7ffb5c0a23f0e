/*
 * Tests the daily tasks, gifts, sign-in chests, power target, prize pool and store rating. Most
 * tests share a fixture with a client and a reference to the player on its server. Deeds, levels
 * and days are often changed on the server directly; the client then asks again or is given time,
 * and its lists, marks and texts are compared with what the server holds. Where days have to pass,
 * a test adds an offset to the server's clock. Answers can be delayed, replaced or pushed, to
 * bring about moments that are rare in play.
 */
#include "config/GuildBuild.h"
#include "core/Edition.h"
#include "engine/base/Clock.h"
#include "engine/platform/Browser.h"
#include "launch/GameContrl.h"
#include "localserver/Faults.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/challenges/tower/Tower.h"
#include "localserver/contests/arena/Arena.h"
#include "localserver/deeds.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/contests/arena/ArenaController.h"
#include "modules/daily/dailyGift/DailyGiftController.h"
#include "modules/daily/dailyTasks/ActivenessAwardController.h"
#include "modules/daily/signIn/FiveRegisterController.h"
#include "modules/home/town/MainUIView.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

using localserver::Deed;

/// What brings a player back every day.
class DailyGoals : public testing::Test {
protected:
	void open(const char* feature) {
		the<Features>().open(feature);
		client.pass(1);
	}
	// Books the deed on the server without playing it. The client isn't told, so today.ask() has
	// to follow before its list is checked.
	void did(Deed deed, int times) { localserver::did(client.server().game(), player, deed, times); }

	// The client has to stand before the player: members are initialised in the order of their
	// declaration, and the player is a reference into this client's server.
	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) { role.level = 90; });
};

} // namespace

TEST_F(DailyGoals, TasksFillTheBarAndOpenChests) {
	auto& goals = the<dailyTasks::ActivenessAwardController>();
	auto& today = goals.today;
	open("dailyTasks");
	client.pass(2);
	client.savePicture("tasks");
	EXPECT_EQ(today->ownAwardValue, 0);
	EXPECT_EQ(today->task_list.size(), 26u);
	EXPECT_FALSE(the<Marks>().lit("dailyTasks"));

	did(Deed::SummonPet, 5);
	did(Deed::SmeltGear, 1);
	today.ask();
	client.pass(1);
	// Five summons and one smelting make 25 points. That is enough for the chest at 20 but not for
	// the one at 40, which is why only the first of the two opens below.
	EXPECT_EQ(today->ownAwardValue, 25);
	EXPECT_TRUE(the<Marks>().lit("dailyTasks"));
	// A task whose prize is waiting moves to the front of the list.
	EXPECT_EQ(today->task_list.front().state, dailyTasks::TaskVo::Claimable);
	client.savePicture("tasks that are done");

	const auto coins = player.coins;
	goals.claimTask(14);
	client.pass(0.6);
	client.savePicture("reward");
	EXPECT_EQ(player.coins, coins + 18'000);
	// The second claim must be refused and pay nothing, so the sum of coins stays the same as
	// after the first.
	goals.claimTask(14);
	client.pass(0.5);
	EXPECT_TRUE(client.shows("已经领取过了"));
	EXPECT_EQ(player.coins, coins + 18'000);
	goals.openChest(20);
	goals.openChest(40);
	client.pass(1);
	EXPECT_GT(player.coins, coins + 18'000);
	EXPECT_EQ(today->chests[0].state, Chest::Taken);
	EXPECT_EQ(today->chests[1].state, Chest::Closed);
	client.savePicture("an open chest");

	// A busy day opens them all.
	using enum Deed;
	for (Deed deed : {ClimbTower, RaiseBadge, RaiseTreasure, FeedPet, ComposePet, StrengthenGear, EvolvePet,
	                  SignInAtGuild, DonateToGuild, Explore})
		did(deed, 3);
	// The chest at 20 was opened above. The others are opened in one go, without waiting for the
	// answer to each.
	for (int value : {40, 60, 80, 100}) goals.openChest(value);
	client.pass(1.5);
	client.savePicture("the last chest");
	for (const auto& chest : today->chests) EXPECT_EQ(chest.state, Chest::Taken) << chest.threshold;
}

/// Also when the list that shows it comes late.
TEST_F(DailyGoals, ASecondTapOnAPrizeIsTheFirstOne) {
	client.pass(1);
	did(Deed::SummonPet, 5);
	// Each row holds the feature, the button to tap, the message that takes the prize and the
	// message that brings the list.
	const std::tuple<const char*, const char*, int, int> prizes[] = {{"dailyTasks", "getBtn", 34003, 34001},
	                                                                 {"dailyGift", "getBtn", 24001, 24000},
	                                                                 {"signIn", "day1", 30401, 30400}};
	for (auto [feature, button, take, list] : prizes) {
		SCOPED_TRACE(feature);
		open(feature);
		int taken = 0;
		// Counts the orders by the lines that the client writes to the log. The sink refers to the
		// local counter and must be removed before the round ends, or later lines would write to a
		// variable that is gone.
		setLogSink([&, sent = fmt::format("send MSG to Game: {}", take)](std::string_view line) {
			taken += line.starts_with(sent);
		});
		// The answer to the order comes after 0.3 and the list after 0.8 at the earliest. The
		// second tap at 0.4 falls in between, when the prize is taken but the list doesn't say so
		// yet.
		client.server().faults().delay(take, 0.3, 1);
		client.server().faults().delay(list, 0.8, 1);
		client.tap(button);
		client.pass(0.4);
		client.tap(button);
		client.pass(1);
		setLogSink(nullptr);
		EXPECT_EQ(taken, 1);
	}
}

/// What players really do counts, as often as they did it; asking what it would bring doesn't.
TEST_F(DailyGoals, TasksCountDeeds) {
	auto& game = client.server().game();
	player.level = 160;
	player.vip = 3;
	player.golds = 100'000;
	player.coins = 10'000'000;
	player.state<localserver::CampaignState>().beaten = player.scene;
	// Joined directly, because the tasks of the guild need a member.
	localserver::guildsByPower(game).front()->members.push_back({.id = player.id});
	auto& arena = the<arena::ArenaController>().arena;
	arena.ask();
	client.pass(1);
	ASSERT_TRUE(arena);
	const Key rival = arena->array.front().who;
	const auto& donation = *Config::GuildBuild.begin();
	player.state<localserver::TowerState>().cleared = 2;
	auto& bag = player.state<localserver::BagState>();
	constexpr int piece = 100'101, strengthStone = 61001, crystal = 1005;
	bag.add({.type = strengthStone, .num = 100});
	const int gear = bag.add({.type = piece}).key.id;
	const Key crystals = bag.add({.type = crystal, .num = 50}).key;
	const Key pet = player.state<localserver::PetState>().pets.front().key;

	// The format is a template argument that can't be deduced from the values, which is why the
	// calls below have to name operator() themselves.
	auto message = []<MessageFormat format>(int id, const auto&... values) {
		return MessageWriter(id).write<format>(values...);
	};
	// The same meal serves two messages: 50021 leaves the task at 0, while 50020 really feeds the
	// pet and counts.
	auto meal = [&](int id) {
		return MessageWriter(id).write<"k">(pet).list<"ki">(std::array{std::tuple(crystals, 1)});
	};
	const MessageWriter fight(20001);
	// The count is what the task shows in total after the message, not what this message adds.
	struct Case {
		int task, count;
		MessageWriter message;
	};
	constexpr int boss = 1, diamonds = 2;
	// The order matters. The fight has no content of its own and counts for what was chosen just
	// before it: after 12002 it raises task 2 to 1, and after 21002 it raises task 5. The third
	// row brings task 2 to 2 because it builds on the second.
	const Case deeds[] = {
	    {2, 0, message.operator()<"hc">(12002, player.scene, boss)},
	    {2, 1, fight},
	    {2, 2, message.operator()<"h">(12105, player.scene)},
	    {4, 2, MessageWriter(12202)},
	    {5, 0, message.operator()<"k">(21002, rival)},
	    {5, 1, fight},
	    {11, 0, meal(50021)},
	    {11, 1, meal(50020)},
	    {13, 1, message.operator()<"i">(16020, gear)},
	    {10, 5, message.operator()<"cc">(50011, diamonds, 10)},
	    {17, 1, MessageWriter(18005)},
	    {18, 1, message.operator()<"ii">(18006, donation.buildCoin, donation.buildGold)},
	    {19, 1, MessageWriter(18032)},
	    {25, 1, MessageWriter(60011)},
	    {26, 1, message.operator()<"cc">(62001, 1, 1)},
	};
	auto& controller = the<dailyTasks::ActivenessAwardController>();
	for (const Case& deed : deeds) {
		the<GameNet>().SendToGame(deed.message);
		client.pass(0.5);
		controller.today.ask();
		client.pass(0.5);
		// Searched by id, since the place of a task in the list changes with its state.
		auto task = std::ranges::find(controller.today->task_list, deed.task, &dailyTasks::TaskVo::id);
		ASSERT_NE(task, controller.today->task_list.end());
		EXPECT_EQ(task->completedCount, deed.count) << task->name;
	}
}

TEST_F(DailyGoals, GiftsComeOnceADayAndCodesOnce) {
	open("dailyGift");
	client.savePicture("gifts");
	auto& gifts = the<dailyGift::DailyGiftController>();
	ASSERT_TRUE(gifts.gifts);
	EXPECT_TRUE(gifts.gifts->hasNews());
	const auto coins = player.coins;
	constexpr int daily = 2;
	// Both claims are sent, but the coins grow by 10'000 just once, and the second claim is
	// answered with a notice.
	for (int i = 0; i < 2; ++i) {
		gifts.claim(daily);
		client.pass(0.5);
	}
	EXPECT_EQ(player.coins, coins + 10'000);
	client.waitForText("今天已经领取过了");

	client.pass(3);
	// A window may still be open here and would be in the way of the next taps, so it is closed if
	// it is there.
	if (client.shows("确 认")) client.tap("确 认");
	client.pass(0.5);
	const auto redeem = [&](const char* code) {
		// What was refused stands there still.
		if (!client.find("code")) client.tap("礼包卡号");
		client.pass(0.6);
		client.fill("code", code);
		client.savePicture("gift code");
		client.tap("领取");
		client.pass(0.5);
	};
	redeem("XINGCHAO");
	EXPECT_TRUE(has(player, 300'001));
	// Three different refusals: a code of a kind that was already used, the very code used before,
	// and one that doesn't exist.
	for (auto [code, answer] :
	     {std::pair("CHAOLU", "同类卡号已使用 "), {"XINGCHAO", "卡号已使用 "}, {"?", "卡号不存在"}}) {
		redeem(code);
		EXPECT_TRUE(client.waitForText(answer)) << code;
		// The text of the second refusal is contained in the first one, so the earlier notice gets
		// time to go before the next is looked for.
		client.pass(2);
	}
}

TEST(DailyGifts, WhatComesWhilePlayingIsMarked) {
	double ahead = 0;
	GameClient client{{},
	                  {.idleBattles = false, .calendar = false, .clock = [&] { return the<Clock>().now() + ahead; }}};
	auto& player = client.enterReady([](auto& role) { role.level = 29; });
	const auto lit = [](const char* key) { return the<Marks>().lit(key); };
	client.pass(3);
	EXPECT_FALSE(lit("dailyGift"));
	// The level rises on the server while the game runs. The mark has to appear without a new
	// login and without a request from the test.
	player.level = 30;
	client.pass(3);
	EXPECT_TRUE(lit("dailyGift"));

	EXPECT_FALSE(lit("nextDayGift"));
	// Only the server's day changes, so the gift is asked for again before its mark is checked.
	ahead = 24 * 3600;
	auto& gifts = the<dailyGift::DailyGiftController>();
	gifts.next.ask();
	client.pass(0.5);
	EXPECT_TRUE(lit("nextDayGift"));
	gifts.claimNext();
	client.pass(0.5);
	EXPECT_FALSE(lit("nextDayGift"));
	constexpr int hamster = 600'010;
	EXPECT_EQ(player.state<localserver::PetState>().pets.back().type, hamster) << "it was promised to come home";
}

TEST(DailyGifts, BeginnersFindThePromisedOneOnTheNextDay) {
	double ahead = 0;
	GameClient client{{},
	                  {.idleBattles = false, .calendar = false, .clock = [&] { return the<Clock>().now() + ahead; }}};
	client.enterReady([](auto& role) { role.level = 10; });
	client.pass(2);
	EXPECT_FALSE(client.find("nextDayGift"));
	the<dailyGift::DailyGiftController>().promise();
	// Logging out and in again shows that the promise is kept by the server and not just by the
	// running client.
	the<GameContrl>().logout();
	client.waitForText("进入游戏");
	client.logIn();
	client.waitForGame();
	client.pass(2);
	EXPECT_TRUE(client.shows("后可领")) << "a promise holds";
	ahead = 24 * 3600;
	the<dailyGift::DailyGiftController>().next.ask();
	client.pass(1);
	client.tap("nextDayGift");
	client.pass(0.5);
	EXPECT_TRUE(client.find("getBtn"));
}

TEST_F(DailyGoals, SigningInOpensAChestEachDay) {
	open("signIn");
	client.pass(1);
	client.savePicture("sign-in");
	auto& days = the<signIn::FiveRegisterController>().gifts->days;
	ASSERT_EQ(days.size(), 5u);
	EXPECT_EQ(days[0].state, signIn::GiftState::Ready);
	EXPECT_TRUE(the<Marks>().lit("daily.signIn"));
	const auto had = localserver::countOf(player, 1022);
	client.tap(*client.find("day1")->find("box"));
	client.pass(0.4);
	client.savePicture("first chest");
	EXPECT_EQ(localserver::countOf(player, 1022), had + 1);
	EXPECT_FALSE(the<Marks>().lit("daily.signIn"));
	// The second chest belongs to the next day and answers with a notice instead of opening.
	client.tap(*client.find("day2")->find("box"));
	client.waitForText("连续登录第2天才可领取");
}

TEST(SigningIn, TheNextDayIsMarkedWithoutAnotherLogin) {
	constexpr double midnight = 1'699'977'600;
	// The clock starts 100 seconds before midnight in China. About 3 of them pass until the chest
	// is taken, so the 110 that follow lead safely into the next day.
	GameClient client({.clock = midnight - 100});
	client.enterReady();
	client.pass(1);
	const auto lit = [] { return the<Marks>().lit("daily.signIn"); };
	EXPECT_TRUE(lit());
	the<Features>().open("signIn");
	client.pass(1);
	client.tap(*client.find("day1")->find("box"));
	client.pass(1);
	EXPECT_FALSE(lit());
	client.pass(110);
	EXPECT_TRUE(lit());
}

TEST(SigningIn, FiveDaysInARowBringTheFinalGift) {
	using signIn::GiftState;
	constexpr int days = 5;
	double ahead = 0;
	GameClient client{{},
	                  {.idleBattles = false, .calendar = false, .clock = [&] { return the<Clock>().now() + ahead; }}};
	auto& player = client.enterReady();
	auto& gifts = the<signIn::FiveRegisterController>().gifts;
	const auto come = [&] {
		gifts.ask();
		client.pass(0.5);
	};
	// Asks first, so that the client knows the current day before it orders the chest.
	const auto take = [&](int day) {
		come();
		gifts.order({.message = MessageWriter(30401).write<"c">(day)});
		client.pass(1);
	};
	const auto pets = player.state<localserver::PetState>().pets.size();
	// The day moves on after the checks, so on the fourth day the final gift is still awaited, and
	// when the loop ends the fifth day has begun.
	for (int day = 1; day < days; ++day, ahead += oneDay) {
		take(day);
		EXPECT_EQ(gifts->days[static_cast<size_t>(day) - 1].state, GiftState::Taken) << day;
		EXPECT_EQ(gifts->last, GiftState::Awaited) << day;
	}
	// The final gift is taken before the chest of the fifth day, which is left for the day after.
	take(signIn::FiveRegisterVo::finalDay);
	EXPECT_EQ(player.state<localserver::PetState>().pets.size(), pets + 3);
	ahead += oneDay;
	take(days);
	EXPECT_EQ(gifts->days.back().state, GiftState::Taken) << "what was left waits";
	ahead += oneDay;
	// The next day is the first one of another row.
	come();
	EXPECT_EQ(gifts->days[0].state, GiftState::Ready);
	EXPECT_EQ(gifts->days[1].state, GiftState::Awaited);
	EXPECT_EQ(gifts->last, GiftState::Awaited);
}

TEST_F(DailyGoals, ThePowerTargetIsClaimedWhenItIsReached) {
	the<Features>().open("town");
	client.pass(1);
	open("powerTarget");
	client.savePicture("power target");
	client.tap("领 取");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("战力不足"));
	// Raised on the server only. Going to the town again lets the client notice that the target is
	// reached.
	for (auto& pet : player.state<localserver::PetState>().pets) pet.level += 60;
	the<Features>().open("town");
	client.pass(2);
	EXPECT_TRUE(the<Marks>().lit("powerTarget"));
	open("powerTarget");
	const auto coins = player.coins;
	client.tap("领 取");
	client.pass(0.3);
	EXPECT_GT(player.coins, coins);
	client.pass(0.7);
	EXPECT_FALSE(the<Marks>().lit("powerTarget"));
}

TEST_F(DailyGoals, ThePoolCallsDrawsAndCloses) {
	earn(player, {.coins = 3'000'000});
	client.pass(1);
	auto& game = client.server().game();
	// Sets a fixed answer for a message until another one with the same id replaces it. The lambda
	// keeps its own copy, because the writer that was handed in is gone by the time the client
	// asks.
	const auto reply = [&](const MessageWriter& message) {
		game.answer(message.id(),
		            [message](localserver::Player&, MessageReader&, MessageWriter& out) { out = message; });
	};
	// The pool of 4'000'000'000 is larger than a signed number of 32 bits can hold, so it must be
	// written and shown as an unsigned one.
	reply(MessageWriter(64000)
	          .write<"Iihh">(4'000'000'000u, 100'000, 0, 5)
	          .write<"sisisisisi">("甲", 5, "乙", 900, "丙", 70, "丁", 8, "戊", 9));
	// What the answer holds was won, whatever its code says.
	reply(MessageWriter(64001).write<"chciiciicii">(5, 3, 1, 1000, 500'000, 4, 61003, 0, 4, 61003, 3));
	auto& faults = client.server().faults();
	// The number is the time that remains: 600 opens the pool, 5 lets it close soon after, and 0
	// ends it at once.
	faults.push(MessageWriter(64002).write<"i">(600));
	client.pass(1);
	client.answer("奖池大乐透已经开启，是否加入？");
	client.pass(2);
	client.savePicture("pool");
	EXPECT_TRUE(client.shows("4000000000"));
	client.tap("onceBtn");
	client.pass(1);
	client.savePicture("first prize");
	EXPECT_TRUE(client.shows("金币*500000"));
	// The second of the three prizes has the amount 0 and is passed over, so the next window
	// already shows the third.
	client.tap("确 认");
	client.pass(1);
	EXPECT_TRUE(client.shows("捕捉符*3"));
	client.tap("确 认");
	// An answer without prizes must lead to a notice and not to an empty window.
	reply(MessageWriter(64001).write<"ch">(0, 0));
	client.pass(1);
	client.tap("onceBtn");
	client.waitForText("这次没能抽奖，请稍后再试");

	// Nobody is called twice, and whoever stands in the pool when its time is over is led home with what was won.
	reply(MessageWriter(64001).write<"chciicii">(1, 2, 4, 61003, 3, 4, 64001, 5));
	client.pass(1);
	client.tap("onceBtn");
	faults.push(MessageWriter(64002).write<"i">(5));
	client.pass(1);
	EXPECT_FALSE(client.shows("是否加入？"));
	client.waitForText("奖池大乐透已经关闭", 8);
	client.waitForText("契约精魄");
	EXPECT_TRUE(the<town::MainUIView>().isShown());

	// Whoever does something else then goes on with it.
	faults.push(MessageWriter(64002).write<"i">(500));
	client.answer("奖池大乐透已经开启，是否加入？", "取 消");
	// The call was declined and the player is in the bag. When the pool closes, nobody may be led
	// to the town from there.
	the<Features>().open("bag");
	client.pass(1);
	faults.push(MessageWriter(64002).write<"i">(0));
	client.pass(1);
	EXPECT_FALSE(the<town::MainUIView>().isShown());
}

TEST_F(DailyGoals, EachTaskLeadsToItsPlace) {
	constexpr int tasks = 26;
	// 0 and 27 lie just outside the known tasks and must leave the player in the town; 1 to 26
	// must lead away from it.
	for (int task = 0; task <= tasks + 1; ++task) {
		the<Features>().open("town");
		client.pass(0.4);
		dailyTasks::ActivenessAwardController::goTo(task);
		client.pass(1.2);
		const bool known = task >= 1 && task <= tasks;
		// The two must differ: the town is shown exactly when the task is unknown.
		EXPECT_NE(the<town::MainUIView>().isShown(), known) << task;
	}
}

/// Nobody is told to do what isn't open yet, and everybody can fill the bar.
TEST(DailyTasks, FitTheLevel) {
	for (int level : {1, 10, 20, 30, 50, 60}) {
		SCOPED_TRACE(level);
		GameClient client;
		client.enterReady([&](localserver::Player& role) { role.level = level; });
		the<Features>().open("town");
		client.pass(1);
		// A copy, so the loop doesn't depend on the controller's list while it walks from place to
		// place.
		const auto tasks = the<dailyTasks::ActivenessAwardController>().today->task_list;
		int points = 0;
		for (const auto& task : tasks) {
			points += task.award;
			the<Features>().open("town");
			client.pass(0.2);
			dailyTasks::ActivenessAwardController::goTo(task.id);
			client.pass(0.8);
			EXPECT_FALSE(the<town::MainUIView>().isShown()) << task.name;
		}
		// The last chest stands at 100 points, so the tasks offered at each of these levels have
		// to add up to at least that.
		EXPECT_GE(points, 100);
	}
}

TEST(StoreRating, IsOfferedOnceInTheStoresEdition) {
	// The channel is set through the third argument, as part of setting up the client, so the
	// offer is already there when the player enters.
	GameClient client({}, {.idleBattles = false}, [] { the<Edition>().MIREVALE_SDK_CHANNEL_ID = "2050"; });
	client.enterReady();
	client.pass(1);
	std::string page;
	// Catches the address instead of opening a real browser, and keeps it for the check below.
	the<Browser>().setOpener([&](const std::string& address) { page = address; });
	client.tap("btn_fivestar");
	client.pass(0.6);
	client.savePicture("rating");
	client.tap("前往好评");
	client.pass(0.8);
	EXPECT_TRUE(page.starts_with("https://"));
	EXPECT_TRUE(the<Marks>().lit("mail"));
	// Once the rating was followed, the button is gone as well as the window, so it can't be used
	// a second time.
	EXPECT_FALSE(client.find("btn_fivestar"));
	EXPECT_FALSE(client.shows("前往好评"));
}
