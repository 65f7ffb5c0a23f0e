#include "localserver/bag/Bag.h"
#include "tests/client/openActivity.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(ActivityHub, APrizeIsTakenOnce) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.vip = 3; });
	openActivity(client, 9);
	client.savePicture("three are ready");
	const auto coins = player.coins;
	client.tap("领 取");
	client.pass(1);
	EXPECT_GT(player.coins, coins);
	client.savePicture("got it");
	client.tap("确 定");
	client.pass(1);
	client.savePicture("two are left");
}
