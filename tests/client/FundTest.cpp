#include "engine/scene/Label.h"
#include "localserver/Faults.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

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
	client.server().faults().delay(64301, 6, 1);
	client.tap("Button_put");
	client.pass(0.6);
	client.savePicture("turning");
	EXPECT_EQ(player.coins, 4000u);
	client.pass(6);
	client.savePicture("waiting");
	EXPECT_FALSE(client.find("Button_put"));
	EXPECT_TRUE(client.shows("可获得"));
	now += 2 * 3600 + 1;
	the<Features>().open("fund");
	client.pass(1);
	const auto payout = static_cast<const Label&>(*client.find("amount")).text();
	client.tap("Button_get");
	client.pass(1);
	EXPECT_GE(player.coins, 7000u);
	EXPECT_EQ(std::to_string(player.coins - 4000), payout);
	EXPECT_TRUE(client.find("Button_put"));
}
