#include "localserver/trainer/fashion/Fashion.h"
#include "core/GameNet.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/pet/PetView.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::FashionState;

TEST(Fashion, ACostumeIsTriedOnWonWornAndImproved) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 60;
		role.coins = 30'000;
		put(role, 30005);
		put(role, 65001, 40);
		put(role, 65003, 2);
	});
	auto& state = player.state<FashionState>();
	auto power = [&] { return powerOf(player, player.state<localserver::PetState>().pets.front()); };
	const int atFirst = power();

	open<pet::PetView>(pet::PetView::Role);
	client.tap("时 装");
	client.waitForText("已换装");
	client.pass(0.5);
	client.savePicture("own look");

	// A costume is seen before it is owned, and can't be worn or strengthened yet.
	client.tap({390, 500});
	client.waitForText("未拥有");
	client.pass(0.5);
	client.savePicture("tried on");

	// One that lies in the bag is worn at once.
	client.tap({180, 500});
	client.pass(0.5);
	client.savePicture("in the bag");
	client.tap("换 装");
	client.waitFor([] { return mainRole()->fashion_type == 5; }, "the costume is worn");
	client.waitForText("已换装");
	client.savePicture("worn");
	client.pass(1);
	EXPECT_GT(power(), atFirst);
	// A second one is worth something, too.
	put(player, 30005);
	the<GameNet>().SendToGame(
	    MessageWriter(15004).write<"ih">(player.state<localserver::BagState>().items.back().key.id, 1));
	client.pass(0.5);
	EXPECT_FALSE(has(player, 30005));
	EXPECT_TRUE(has(player, 65003, 3));

	client.tap("强 化");
	client.waitForText("强化等级");
	client.pass(0.5);
	const int worn = power();
	for (int i = 0; i < 3; ++i) {
		client.tap("strengthenBtn");
		client.pass(1);
	}
	client.savePicture("strengthened");
	EXPECT_GT(state.costumes[5].strength, 0);
	EXPECT_GT(power(), worn);

	client.tap("升 星");
	client.pass(0.5);
	client.savePicture("stars");
	client.tap("upstarBtn");
	client.waitForText("这身时装给的属性提高20%。");
	EXPECT_EQ(state.costumes[5].stars, 1);
	take(player, 65003, 10);
	client.pass(0.5);
	client.tap("upstarBtn");
	client.waitForText("材料不够时装升星");
	client.savePicture("one star");

	client.tap("图 鉴");
	client.waitForText("粮仓联防队");
	client.pass(0.5);
	client.savePicture("suits");
	for (int item : {30020, 30024}) winCostume(player, item);
	client.tap("换 装");
	client.tap("图 鉴");
	client.waitForText("已激活");
	client.pass(0.5);
	client.savePicture("a complete suit");

	// What was done when the link broke shows after it is back.
	client.tap("换 装");
	client.pass(0.5);
	client.tap({180, 500});
	client.server().faults().hangUp(61502, 1);
	client.tap("换 装");
	client.answer("是否重连");
	client.pass(2);
	client.savePicture("after a lost link");
	EXPECT_EQ(mainRole()->fashion_type, 5);
	client.tap({180, 500});
	client.tap("换 装");
	client.waitFor([] { return mainRole()->fashion_type == 1; }, "the own look is back");
}

/// Who taps faster than the server answers spends nothing on the costume that was chosen before.
TEST(Fashion, OnlyTheChosenCostumeIsStrengthened) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.coins = 100'000;
		put(role, 65001, 40);
		winCostume(role, 30002);
	});
	auto& costumes = player.state<FashionState>().costumes;
	the<Features>().open("fashion");
	client.waitForText("已换装");
	client.tap("强 化");
	client.waitForText("0/20");
	client.server().faults().delay(61505, 0.5);
	client.tap({180, 500});
	constexpr Vec2 strengthenBtn{519, 162};
	client.tap(strengthenBtn);
	client.pass(2);
	EXPECT_EQ(countOf(player, 65001), 40);
	client.tap(strengthenBtn);
	client.pass(2);
	EXPECT_EQ(costumes[1].exp, 0);
	EXPECT_GT(costumes[2].exp + costumes[2].strength, 0);
}

TEST(Fashion, TheTrainerIsSeenInItEverywhere) {
	GameClient client;
	client.enterReady([](localserver::Player& role) {
		role.level = 60;
		winCostume(role, 30027);
		role.state<FashionState>().worn = 27;
	});
	using namespace FashionUtils;
	struct Look {
		int type, job;
		std::string head, icon;
	};
	const std::string pet = std::to_string(Config::Goods[30005].icon_id);
	for (const auto& [type, job, head, icon] :
	     {Look{0, 2, "role/role2.png", "icon/head/role/role2.png"},
	      Look{1, 2, "role/role2.png", "icon/head/role/role2.png"},
	      Look{5, 2, "icon/head/pet/" + pet + ".png", "icon/goods/pet/" + pet + ".png"},
	      Look{126, 3, "role/role3.png", "icon/head/role/role3.png"}}) {
		EXPECT_EQ(getHeadByType(type, job), head) << type;
		EXPECT_EQ(getIconByType(type, job), icon) << type;
	}

	client.pass(1);
	client.savePicture("home");
	open<pet::PetView>(pet::PetView::Role);
	client.pass(1);
	client.savePicture("pets");
	for (const char* feature : {"figure", "rank", "campaign"}) {
		the<Features>().open(feature);
		client.pass(1);
		client.savePicture(feature);
	}
}
