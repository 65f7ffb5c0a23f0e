#include "common/Features.h"
#include "modules/fund/FundController.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(Fund, CoinsComeBackManyTimes) {
	double now = 1'700'000'000;
	GameClient client({}, {.idleBattles = false, .clock = [&] { return now; }});
	auto& player = client.enterReady([](localserver::Player& role) { role.coins = 5000; });
	client.pass(15);
	the<Features>().open("fund");
	client.pass(1.5);
	client.savePicture("empty");
	client.tap("Button_put");
	client.pass(0.6);
	client.savePicture("turning");
	EXPECT_EQ(player.coins, 4000u);
	client.pass(5);
	client.savePicture("waiting");
	EXPECT_FALSE(client.find("Button_put"));
	now += 2 * 3600 + 1;
	the<fund::FundController>().request64301();
	client.pass(1);
	const int count = the<fund::FundController>().state.count;
	EXPECT_GE(count, 3);
	client.tap("Button_get");
	client.pass(1);
	EXPECT_EQ(player.coins, 4000u + 1000u * static_cast<unsigned>(count));
	EXPECT_TRUE(client.find("Button_put"));
}
