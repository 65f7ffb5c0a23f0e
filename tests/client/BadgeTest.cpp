#include "core/GameNet.h"
#include "localserver/Game.h"
#include "localserver/items/badge/Gems.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/items/badge/GemController.h"
#include "modules/items/badge/GemView.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr int stone = 63001;

/// A trainer of level 45 with a grown pet and some stones.
class GemTest : public testing::Test {
protected:
	void enter(int stones) {
		player = &client.enterReady([&](localserver::Player& fresh) {
			fresh.level = 45;
			fresh.state<localserver::PetState>().at(1)->level = 40;
			localserver::put(fresh, stone, stones);
		});
		client.pass(1);
	}
	localserver::GemState& gems() { return player->state<localserver::GemState>(); }
	int power() { return the<PetController>().model.pet_fight_list.at(0).fight_num; }
	void press(const char* button) {
		client.tap(button);
		client.pass(1.6);
	}

	GameClient client;
	localserver::Player* player = nullptr;
};

} // namespace

TEST_F(GemTest, TheLowestGemIsRaisedAndThePetsFeelIt) {
	enter(60);
	int before = power();
	EXPECT_TRUE(the<Marks>().lit("trainer.badge"));
	open<badge::GemView>();
	client.pass(1);
	client.savePicture("closed badge");
	EXPECT_TRUE(client.shows("消耗徽章精华：14/60"));
	client.tap("开启徽章");
	client.pass(0.3);
	client.savePicture("stones fly");
	client.waitForText("攻击+394");
	client.pass(0.3);
	client.savePicture("first gem");
	client.pass(1);
	EXPECT_EQ(gems().at(1, 1).level, 1);
	EXPECT_GT(power(), before);
	EXPECT_TRUE(client.shows("消耗徽章精华：14/46"));

	press("upgradeBtn");
	press("upgradeBtn");
	EXPECT_EQ(gems().total(1), 3);
	// What is left is fed, but isn't enough.
	EXPECT_TRUE(client.shows("消耗徽章精华：47/18"));
	EXPECT_TRUE(client.shows("获得经验：18"));
	press("upgradeBtn");
	EXPECT_TRUE(client.shows("18/47"));
	EXPECT_EQ(gems().at(1, 1).exp, 18);
	EXPECT_EQ(localserver::countOf(*player, stone), 0);
	client.tap("upgradeBtn");
	client.waitForText("没有徽章精华");
	client.savePicture("no stones");
	EXPECT_FALSE(the<Marks>().lit("trainer.badge"));
}

TEST_F(GemTest, ABadgeGrowsToItsLastColour) {
	enter(200'000);
	for (int slot = 1; slot <= 3; ++slot) gems().at(2, slot).level = slot == 1 ? 9 : 10;
	gems().at(3, 1).level = 3;
	open<badge::GemView>();
	client.pass(1);
	client.tap("badge2");
	client.pass(0.2);
	client.savePicture("flying in");
	client.pass(1);
	client.tap("阶段奖励");
	client.pass(0.5);
	client.savePicture("stages");
	EXPECT_TRUE(client.shows("徽章已达到最高等级"));
	client.tap("awards");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("徽章已达到最高等级"));
	client.tap("upgradeBtn");
	client.waitForText("徽章已升至最高级");
	client.pass(1.5);
	client.savePicture("complete");
	EXPECT_TRUE(client.shows("max"));
	EXPECT_FALSE(client.find("upgradeBtn"));

	client.tap("rightBtn");
	client.pass(1);
	EXPECT_FALSE(client.find("rightBtn"));
	client.tap("badge7");
	client.waitForText("50级开放");
	client.savePicture("second page");
	EXPECT_TRUE(client.shows("2/2"));
}

TEST_F(GemTest, AnswersThatAreLostAreMadeUpFor) {
	enter(100);
	open<badge::GemView>();
	client.pass(1);
	auto& faults = client.server().faults();
	auto seen = [] { return the<badge::GemController>().badge(1).total(); };
	faults.silence(17001, 1);
	client.tap("upgradeBtn");
	client.waitFor([&] { return seen() == 1; }, "the first gem");
	client.tap("upgradeBtn");
	// It waits for the answer to the first as long as that may still come.
	client.waitFor([&] { return seen() == 2; }, "the second gem", 15);
	client.pass(1);

	faults.silence(17001, 1);
	client.tap("upgradeBtn");
	client.waitFor([&] { return gems().total(1) == 3; }, "the third gem");
	faults.closeLinks();
	client.answer("是否重连");
	client.waitFor([&] { return seen() == 3; }, "the badges");
}
