#include "engine/base/Clock.h"
#include "localserver/pay/recharge/Recharge.h"
#include "modules/activities/activity/ActivityController.h"
#include "tests/client/openActivity.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(ActivityHub, PrizesAreTakenOnceAndTheirMarksGo) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.vip = 3; });
	openActivity(client, 9);
	client.savePicture("three are ready");
	EXPECT_TRUE(the<Marks>().lit("activity"));
	const auto coins = player.coins;
	client.tap("领 取");
	client.pass(0.35);
	client.savePicture("into the bag");
	client.pass(2);
	EXPECT_GT(player.coins, coins);
	EXPECT_FALSE(client.shows("领 取"));
	EXPECT_FALSE(the<Marks>().lit("activity"));

	// Nobody takes anything twice, or what isn't reached.
	Orders again{activity::activity_lang};
	again.order({.message = MessageWriter(30101)});
	client.waitForText("礼包还不能领取");
}

TEST(ActivityHub, TheFirstTopUpPaysForThreeDays) {
	double days = 0;
	auto clock = [&] { return the<Clock>().now() + days * 24 * 3600; };
	GameClient client{{}, {.idleBattles = false, .calendar = false, .clock = clock}};
	auto& player = client.enterReady();
	openActivity(client, 33);
	client.tap("第二天");
	client.savePicture("before the top-up");
	EXPECT_TRUE(client.shows("去充值"));
	constexpr int sixYuan = 2;
	localserver::credit(client.server().game(), player, sixYuan);
	openActivity(client, 33);
	client.tap("第一天");
	client.tap("领 取");
	client.pass(2);
	client.savePicture("taken");
	client.tap("第三天");
	client.tap("后天可领");
	client.waitForText("今日不可领取该礼包");
	days = 1;
	openActivity(client, 33);
	client.tap("第二天");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("领 取"));
}
