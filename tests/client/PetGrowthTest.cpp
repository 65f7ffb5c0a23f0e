/*
 * Plays pet composition through the client's screens against a local server and checks both ends:
 * the texts that the client shows, and the pets and coins in the server's state. The callback of
 * enterReady prepares the player; after that the tests tap and let time pass. Server faults are
 * set just before the action that they should hit. The last test needs no screen: it fills the
 * client's model by hand and calls the selection functions directly.
 */
#include "localserver/Faults.h"
#include "localserver/Game.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/pet/PetComposeView.h"
#include "player/PetController.h"
#include "player/PetUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(PetGrowth, FivePetsBecomeABetterOne) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& fresh) {
		fresh.coins = 5'000;
		for (int i = 0; i < 7; ++i) localserver::addPet(fresh, 600'001 + 3 * i).star = i < 6 ? 1 : 2;
		// Index 0 is the pet that a new player already has, so index 6 is the last one-star pet
		// added (i = 5). Its type goes from 600016 to 600017.
		fresh.state<localserver::PetState>().pets[6].type += 1;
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

	// One that has evolved in place of the first.
	client.tap("place1");
	client.pass(0.5);
	client.savePicture("choice");
	client.tap("选 择");
	client.pass(0.5);
	client.waitForText("消耗金币：2000");
	client.tap("合 成");
	client.answer("高进化等级精灵");
	client.pass(0.6);
	client.savePicture("merging");
	// The titles that these pets have brought stay.
	EXPECT_FALSE(client.shows("精灵总战力"));
	client.waitForText("合成成功");
	client.pass(0.5);
	client.savePicture("result");
	// Five pets go in and one comes out, hence four fewer. The 2000 coins shown come off the 5000.
	EXPECT_EQ(pets.size(), before - 4);
	EXPECT_EQ(pets.back().star, 2);
	EXPECT_EQ(player.coins, 3'000u);
	client.tap("确 定");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("消耗金币：0"));
}

TEST(PetGrowth, ACompositionEndsAlsoWhenNobodyWaitsForIt) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& fresh) {
		fresh.coins = 50'000;
		for (int i = 0; i < 20; ++i) localserver::addPet(fresh, 600'001 + 3 * i).star = 2;
	});
	auto& pets = player.state<localserver::PetState>().pets;
	// Leaves the composition under way: the wait at the end is short, so that the caller can still
	// disturb it.
	auto compose = [&] {
		client.tap("自动放入");
		client.waitForText("消耗金币：8000");
		client.tap("合 成");
		client.pass(0.4);
	};
	the<Features>().open("petCompose");
	client.pass(0.5);
	// The answer is lost with the link.
	client.server().faults().silence(50040, 1);
	compose();
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(1);
	EXPECT_TRUE(client.shows("消耗金币：0"));
	// The server has composed although its answer was lost: 21 pets, the first one included, less
	// four. Later runs go on to 13, 9 and 5.
	EXPECT_EQ(pets.size(), 17u);

	// The answer can't be read.
	client.server().faults().cutShort(50040, 12, 1);
	compose();
	client.pass(0.5);
	EXPECT_TRUE(client.shows("消耗金币：0"));
	EXPECT_EQ(pets.size(), 13u);

	compose();
	client.tap("skip");
	client.waitForText("合成成功");
	client.pass(0.5);
	client.tap("确 定");
	client.pass(2);
	EXPECT_FALSE(client.shows("合成成功"));

	// Who leaves isn't followed by the result.
	compose();
	the<Features>().open("petEvolve", 1);
	client.pass(2);
	EXPECT_FALSE(client.shows("合成成功"));
	EXPECT_EQ(pets.size(), 5u);
}

TEST(PetGrowth, PetsOfMergedServersAreToldApart) {
	GameClient client;
	client.enterReady();
	PetVo own;
	own.pet_star = 2;
	own.key = {7, 1, 1};
	PetVo other = own;
	other.key = {7, 2, 1};
	auto& model = the<PetController>().model;
	model.pet_unfight_list = model.pet_list = {own, other};
	auto left = PetUtils::getComposeSelectList(std::vector{own});
	ASSERT_EQ(left.size(), 1u);
	EXPECT_EQ(left.front().key, other.key);

	// What awakening uses up is named by the number alone, so that nobody can be sure which one would go.
	model.pet_unfight_list[0].pet_lv = 1;
	EXPECT_TRUE(PetUtils::getAwakenSelectList(1, {}).empty());
	// The doubt is judged by pet_list: with a single number 7 there, one pet is offered again,
	// though pet_unfight_list still holds both.
	model.pet_list.pop_back();
	EXPECT_EQ(PetUtils::getAwakenSelectList(1, {}).size(), 1u);
}
