#include "common/Features.h"
#include "localserver/Game.h"
#include "localserver/pets/Pets.h"
#include "modules/pet/PetComposeView.h"
#include "modules/pet/PetController.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(PetGrowth, FivePetsBecomeABetterOne) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& fresh) {
		fresh.coins = 5'000;
		for (int i = 0; i < 7; ++i) localserver::addPet(fresh, 600'001 + 3 * i).star = i < 6 ? 1 : 2;
	});
	auto& pets = player.state<localserver::PetState>().pets;
	client.pass(1);
	size_t before = pets.size();
	the<Features>().open("petCompose");
	client.pass(0.5);
	client.tap("合 成");
	client.waitForText("合成精灵材料不足");
	client.tap("自动放入");
	client.waitForText("消耗金币：2000");
	client.savePicture("five of one star");

	// Another one in place of the first.
	client.tap("place1");
	client.pass(0.5);
	client.savePicture("choice");
	client.tap("选 择");
	client.pass(0.5);
	client.waitForText("消耗金币：2000");
	client.tap("合 成");
	client.pass(0.6);
	client.savePicture("merging");
	client.waitForText("合成成功");
	client.pass(0.5);
	client.savePicture("result");
	EXPECT_EQ(pets.size(), before - 4);
	EXPECT_EQ(pets.back().star, 2);
	EXPECT_EQ(player.coins, 3'000u);
	client.tap("确 定");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("消耗金币：0"));
}
