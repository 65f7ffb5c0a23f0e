#include "core/GameContrl.h"
#include "core/MainScene.h"
#include "localserver/Faults.h"
#include "localserver/Game.h"
#include "modules/login/LoginController.h"
#include "modules/role/RoleController.h"
#include "sdk/sdkUtils.h"
#include "tests/support/GameClient.h"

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
		ASSERT_TRUE(role::mainRole());
		EXPECT_EQ(role::mainRole()->name, "云小舟");
		EXPECT_EQ(client.server().game().records.players.at(0).starter, 600004);
	}
	GameClient client({.folder = folder.path(), .clock = 1'700'100'000});
	EXPECT_TRUE(client.shows("10服"));
	client.tap("进入游戏");
	client.waitForGame();
	EXPECT_EQ(role::mainRole()->name, "云小舟");
}
