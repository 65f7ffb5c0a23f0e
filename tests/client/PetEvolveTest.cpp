#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::Pet;
using localserver::PetState;

namespace {

class PetEvolveTest : public testing::Test {
protected:
	/// A fighting pet of a type that has come so far, and resting ones that it can evolve with.
	void enter(int type, int star, int evolution, int others) {
		player = &client.enterReady([&](localserver::Player& fresh) {
			fresh.level = 80;
			fresh.coins = 7'777'777;
			fresh.golds = 10'000;
			Pet& first = fresh.state<PetState>().pets.front();
			first.type = type;
			first.level = 60;
			first.star = star;
			first.evolution = evolution;
			for (int i = 0; i < others; ++i) {
				Pet& other = addPet(fresh, 600'007 + 3 * i);
				other.star = star;
				other.level = 5 + i;
			}
		});
		client.pass(1);
	}
	Pet& pet() { return player->state<PetState>().pets.front(); }
	size_t pets() { return player->state<PetState>().pets.size(); }
	void putIn() {
		client.tap("food");
		client.pass(0.5);
		client.tap("选 择");
		client.pass(0.5);
	}

	GameClient client;
	localserver::Player* player = nullptr;
};

} // namespace

TEST_F(PetEvolveTest, EvolvesWithAnotherAndGoesBack) {
	enter(600'001, 5, 8, 3);
	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	client.savePicture("fresh");
	client.tap("进 化");
	client.pass(0.3);
	EXPECT_EQ(pet().evolution, 8);
	putIn();
	client.waitForText("金币:10000");
	client.savePicture("chosen");
	client.tap("进 化");
	client.pass(0.4);
	client.savePicture("evolving");
	client.pass(1.5);
	EXPECT_EQ(pet().evolution, 9);
	EXPECT_EQ(pets(), 3u);
	EXPECT_EQ(player->coins, 7'767'777u);

	// A new form takes what isn't there yet, and nothing is lost by asking for it.
	putIn();
	client.waitForText("0/10");
	client.savePicture("new form");
	client.tap("进 化");
	client.answer("材料不足", "不去");
	client.pass(0.5);
	EXPECT_EQ(pets(), 3u);
	localserver::put(*player, 1021, 10);
	putIn();
	client.waitForText("10/10");
	client.tap("进 化");
	client.pass(0.4);
	client.savePicture("changing");
	client.pass(1.5);
	client.savePicture("changed");
	EXPECT_EQ(pet().type, 600'002);
	EXPECT_EQ(pet().evolution, 0);
	EXPECT_EQ(player->coins, 7'717'777u);
	EXPECT_FALSE(localserver::has(*player, 1021));

	// The step back returns what it had taken: without diamonds a part of it, and the other pet as it was.
	client.tap("退 化");
	client.waitForText("40000");
	client.pass(0.5);
	client.savePicture("way back");
	client.tap("whole");
	EXPECT_TRUE(client.shows("x50000")) << "what the diamonds bring back";
	client.tap("whole");
	client.tap("退 化");
	client.answer("可获得80%的退化返回材料");
	client.waitForText("获得物品");
	client.pass(0.5);
	client.savePicture("returned");
	EXPECT_EQ(pet().type, 600'001);
	EXPECT_EQ(pet().evolution, 9);
	EXPECT_EQ(player->coins, 7'757'777u);
	EXPECT_TRUE(localserver::has(*player, 1021, 8));
	EXPECT_EQ(player->state<PetState>().pets.back().level, 6);
}

TEST_F(PetEvolveTest, WhoIsBeingUsedUpCannotBeChosenForTheNextStep) {
	enter(600'001, 5, 3, 2);
	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	putIn();
	client.waitForText("金币:10000");
	client.server().faults().delay(50031, 2);
	client.tap("进 化");
	client.tap("food");
	client.waitForText("进化成功");
	client.pass(0.5);
	client.tap("选 择");
	client.waitForText("金币:10000");
	client.tap("进 化");
	client.pass(1.5);
	EXPECT_EQ(pet().evolution, 5);
}

TEST_F(PetEvolveTest, AStepBackIsTakenOnceHoweverLateTheAnswer) {
	enter(600'001, 5, 3, 1);
	for (int i = 0; i < 3; ++i) pet().eaten.push_back({.key = {100 + i, 1, 1}, .type = 600'004, .star = 5});
	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	client.tap("退 化");
	client.waitForText("8000");
	client.server().faults().delay(50051, 7, 1);
	client.tap("退 化");
	client.answer("可获得80%的退化返回材料");
	client.pass(5);
	client.tap("退 化");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("是否继续"));
	client.waitForText("获得物品");
	client.pass(0.5);
	EXPECT_EQ(pet().evolution, 2);
	client.tap("确 定");
	client.pass(0.5);

	// After a refusal everything is there again.
	player->golds = 0;
	client.tap("whole");
	client.tap("退 化");
	client.answer("可获得100%的退化返回材料");
	client.waitForText("钻石不足");
	client.waitForText("10000");
	EXPECT_EQ(pet().evolution, 2);
}

TEST_F(PetEvolveTest, APreciousPetIsAskedAboutBeforeItGoes) {
	enter(600'001, 5, 0, 1);
	player->state<PetState>().pets.back().evolution = 2;
	the<PetController>().pets.ask();
	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	putIn();
	client.waitForText("金币:10000");
	client.tap("进 化");
	client.answer("进化会用掉Lv.5的烘烘+2", "取 消");
	client.pass(0.5);
	EXPECT_EQ(pets(), 2u);
	client.tap("进 化");
	client.answer("进化会用掉");
	client.pass(1);
	EXPECT_EQ(pets(), 1u);
	EXPECT_EQ(pet().evolution, 1);
}

TEST_F(PetEvolveTest, PagesAreThePetsOfFourStarsAndMore) {
	enter(600'001, 3, 0, 3);
	auto& team = player->state<PetState>().pets;
	for (size_t i = 1; i < 3; ++i) {
		team[i].position = static_cast<int>(i) + 1;
		team[i].star = 5;
	}
	team[3].star = 4;
	team[2].star = 4;
	the<PetController>().pets.ask();
	client.pass(0.5);
	the<Features>().open("petEvolve", 3);
	client.pass(0.5);
	EXPECT_TRUE(client.shows("囤囤"));
	putIn();
	client.waitForText("金币:8000");

	// The price and the pet that was put in belong to their page.
	client.drag({100, 700}, {560, 700});
	client.pass(0.6);
	EXPECT_TRUE(client.shows("烘烘"));
	EXPECT_TRUE(client.shows("金币:0"));
	EXPECT_TRUE(client.shows("5星精灵不足"));
	client.tap("进 化");
	client.answer("精灵不足", "不去");
}

TEST_F(PetEvolveTest, SaysWhoCanEvolveWhileNobodyCan) {
	enter(600'001, 3, 0, 1);
	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	EXPECT_TRUE(client.shows("上阵的精灵到了四星就能进化"));
	EXPECT_FALSE(client.shows("进 化"));
}

TEST_F(PetEvolveTest, SuperEvolvesAndRefinesTalents) {
	enter(600'105, 7, 9, 0);
	for (int item : {1023, 2012}) localserver::put(*player, item, 100);
	the<Features>().open("petMutate");
	client.pass(1);
	client.savePicture("kinds");
	client.tap("newPetImg");
	client.pass(0.5);
	client.savePicture("forms");
	client.tap("确 定");
	client.pass(0.5);
	client.tap("超进化");
	client.waitForText("亲~您没有符合超进化条件的宠物呦");
	client.pass(2);
	client.tap("addBtn");
	client.pass(0.3);
	client.savePicture("put in");
	client.tap("startBtn");
	client.answer("精灵超进化后将继承", "确认");
	client.pass(0.5);
	client.savePicture("flowing");
	client.pass(0.5);
	client.savePicture("meeting");
	EXPECT_FALSE(client.shows("精灵总战力")) << "toasts wait for the new pet";
	client.waitForText("超进化成功");
	client.pass(0.5);
	client.savePicture("result");
	EXPECT_EQ(pet().type, 600'118);
	EXPECT_EQ(pet().level, 60);
	EXPECT_EQ(player->coins, 7'357'777u);
	client.waitForText("精灵总战力");
	client.tap("确 定");

	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	client.savePicture("super-evolved");
	client.tap("洗 练");
	client.pass(0.5);
	client.savePicture("talents");
	const int lot = pet().lot;
	client.server().faults().delay(50073, 2);
	client.tap("洗 练");
	client.pass(0.5);
	client.tap("勾选后本次登录不再提示");
	client.tap("走起");
	client.pass(0.5);
	client.tap("洗 练");
	client.pass(3);
	client.savePicture("refined");
	EXPECT_NE(pet().lot, lot);
	EXPECT_EQ(player->golds, 8'000) << "nothing is paid for talents that nobody has seen";
}

TEST_F(PetEvolveTest, NothingIsTakenThatWasNotShown) {
	enter(600'001, 4, 0, 2);
	the<Features>().open("petEvolve", 1);
	client.pass(0.5);
	// While the price isn't known a press only asks for it again.
	client.server().faults().silence(50032, 2);
	putIn();
	client.tap("进 化");
	client.pass(1);
	EXPECT_EQ(pets(), 3u);
	client.server().faults().clear();
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.waitForText("金币:8000");
	EXPECT_EQ(pets(), 3u);
	client.tap("进 化");
	client.pass(1);
	EXPECT_EQ(pets(), 2u);
	EXPECT_EQ(pet().evolution, 1);

	// After servers were merged another pet may have the same number.
	const auto& own = player->state<PetState>().pets.back();
	engine::MessageWriter message(50001);
	auto write = [&](int id, int server, int position) {
		message.write<"ihhicshIi">(id, server, 1, 600'004, 3, "捞捞", 1, 0u, 100);
		message.write<"cccccccci">(4, 1, 0, 0, position, 0, 0, 0, 10).write<"hhhhhc">(0, 0, 0, 0, 0, 1);
		message.write<"hhhhhh">(0, 0, 0, 0, 0, 0);
	};
	message.write<"h">(2);
	write(pet().key.id, 1, 1);
	write(own.key.id, 2, 0);
	client.server().faults().push(message);
	client.pass(0.5);
	putIn();
	client.waitForText("精灵不存在");
	client.tap("进 化");
	client.pass(1);
	EXPECT_EQ(pets(), 2u);
}
