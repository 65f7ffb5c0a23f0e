#include "config/Awaken.h"
#include "core/CoreEvents.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// A trainer with a pet of seven stars, and all that two steps of its awakening take.
class PetAwakenTest : public testing::Test {
protected:
	PetAwakenTest()
	    : player(client.enterReady([](localserver::Player& role) {
		    role.level = 210;
		    role.coins = 1'000'000;
		    for (auto [type, count] :
		         {std::pair(1021, 20), std::pair(1022, 4), std::pair(2001, 2 * Config::Awaken[1].bells)})
			    put(role, type, count);
		    auto& state = role.state<localserver::PetState>();
		    state.pets.front().star = 7;
		    state.pets.front().level = 200;
		    for (int i = 0; i < 4; ++i) addPet(role, 600'004 + 3 * i).star = 2 + i / 2;
	    })) {
		client.pass(1);
	}

	localserver::Pet& pet() { return player.state<localserver::PetState>().pets.front(); }
	size_t pets() { return player.state<localserver::PetState>().pets.size(); }
	/// Puts the first of those that are offered in a place.
	void choose(std::string_view place) {
		client.tap(place);
		client.pass(0.5);
		client.tap(engine::Vec2{533, 872});
		client.pass(0.5);
	}
	/// Opens the screen and gives it the pets that the next step takes.
	void openWithPets() {
		the<Features>().open("petAwaken", 1);
		client.pass(1);
		choose("pet1");
		choose("pet2");
	}

	GameClient client;
	localserver::Player& player;
};

} // namespace

TEST_F(PetAwakenTest, ThePetScreenSaysWhoHasTooFewStars) {
	pet().star = 3;
	the<Features>().open("pet", 1);
	client.pass(0.5);
	client.tap("进 化");
	client.waitForText("4星以上精灵才能进化");
	client.tap("觉 醒");
	client.waitForText("7星以上精灵才能觉醒");
}

TEST_F(PetAwakenTest, AStepTakesWhatStandsAroundThePet) {
	const int power = powerOf(player, pet());
	the<Features>().open("petAwaken", 1);
	client.pass(1);
	client.savePicture("fresh");
	client.tap("btnUp");
	client.waitForText("道具不足");
	choose("pet1");
	choose("pet2");
	client.savePicture("chosen");
	client.tap("btnUp");
	client.pass(0.5);
	client.savePicture("lights");
	client.tap("btnUp");
	client.waitForText("觉醒中..");
	client.waitForText("觉醒至0星1阶");
	client.savePicture("awakened");
	client.pass(1);
	EXPECT_EQ(pet().awakening, 1);
	EXPECT_EQ(pets(), 3u);
	EXPECT_EQ(player.coins, 900'000u);
	EXPECT_EQ(countOf(player, 2001), Config::Awaken[1].bells);
	EXPECT_GT(powerOf(player, pet()), power);

	EXPECT_TRUE(client.shows("[请选择宠物]")) << "the next step needs pets of its own";
	client.tap("btnTalent");
	client.pass(0.5);
	client.savePicture("talents");
}

TEST_F(PetAwakenTest, TheLastStepOfAStarTakesACoreAndLightsTheStar) {
	pet().awakening = 9;
	the<PetController>().pets.ask();
	client.pass(0.5);
	openWithPets();
	client.tap("btnUp");
	client.waitForText("道具不足");
	put(player, 2011);
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(2);
	client.savePicture("everything there");
	client.tap("btnUp");
	client.pass(0.2);
	client.tap("stage");
	client.waitFor([&] { return pet().awakening == 10; }, "the awakening", 0.5);
	client.pass(0.4);
	client.savePicture("a new star");
	client.waitForText("增加10%攻击");
	client.pass(1);
	client.savePicture("afterwards");
	EXPECT_FALSE(has(player, 2011));
}

TEST_F(PetAwakenTest, WhoWasChosenStaysWhenANewLevelAsksAnew) {
	openWithPets();
	fire(ASK_ANEW);
	client.pass(1);
	client.tap("btnUp");
	client.waitFor([&] { return pet().awakening == 1; }, "the awakening");
}

TEST_F(PetAwakenTest, ALostAnswerIsMadeUpFor) {
	openWithPets();
	client.server().faults().silence(59502, 1);
	client.tap("btnUp");
	client.waitFor([&] { return pet().awakening == 1; }, "the awakening");
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	EXPECT_TRUE(client.shows("0星2阶")) << "what comes next";
	client.tap("btnUp");
	client.waitForText("道具不足");
	EXPECT_EQ(pets(), 3u);
}

TEST_F(PetAwakenTest, PetsOfValueAreAskedAboutBeforeTheyGo) {
	// The second has evolved into its next form, and comes last among those of two stars.
	player.state<localserver::PetState>().pets[1].type = 600'005;
	the<PetController>().pets.ask();
	client.pass(0.5);
	openWithPets();
	client.tap("btnUp");
	client.pass(0.3);
	client.savePicture("question");
	client.answer("比所需的精灵珍贵", "取 消");
	client.pass(3);
	EXPECT_EQ(pet().awakening, 0);
	client.tap("btnUp");
	client.answer("比所需的精灵珍贵");
	client.waitFor([&] { return pet().awakening == 1; }, "the awakening");
	EXPECT_EQ(pets(), 3u);
}

TEST_F(PetAwakenTest, WhatHasHappenedIsShownThoughTheAnswerIsLost) {
	openWithPets();
	client.server().faults().silence(59502, 1);
	client.tap("btnUp");
	client.waitForText("0星2阶");
	client.waitForText("小瓶潮露:10/10");
	EXPECT_EQ(pet().awakening, 1);
	EXPECT_EQ(pets(), 3u);
}

TEST_F(PetAwakenTest, WhoLeavesBeforeTheLightsArriveAwakensNobody) {
	openWithPets();
	client.tap("btnUp");
	client.pass(0.3);
	client.tap("btnClose");
	client.pass(3);
	EXPECT_EQ(pet().awakening, 0);
	EXPECT_EQ(pets(), 5u);

	// Opened again, it has forgotten them; the one that is locked meanwhile isn't offered.
	player.state<localserver::PetState>().pets[1].locked = true;
	the<PetController>().pets.ask();
	client.pass(0.5);
	the<Features>().open("petAwaken", 1);
	client.pass(1);
	client.tap("btnUp");
	client.waitForText("道具不足");
	client.tap("pet1");
	client.pass(0.5);
	client.savePicture("choice");
}

TEST_F(PetAwakenTest, TheServerTakesOnlyWhatTheTableNames) {
	Orders orders(pet_lang, "awakenResult");
	auto& state = player.state<localserver::PetState>();
	auto ask = [&](std::vector<int> ids, std::string_view answer) {
		MessageWriter message(59502);
		message.write<"k">(pet().key).list(
		    ids, [&](int id) { message.write<"ii">(state.pets[static_cast<size_t>(id)].key.id, 1); });
		orders.order({.message = message});
		client.waitForText(answer);
		client.pass(3);
		EXPECT_EQ(pet().awakening, 0);
	};
	ask({1}, "材料不足");
	ask({1, 1}, "材料不足");
	ask({1, 0}, "材料不足");
	state.pets[2].awakening = 1;
	ask({1, 2}, "不能消耗觉醒精灵");
	state.pets[2].awakening = 0;
	player.coins = 99'999;
	ask({1, 2}, "金币不足");
	pet().awakening = 70;
	player.coins = 1'000'000;
	the<Features>().open("petAwaken", 1);
	client.pass(1);
	client.savePicture("highest");
	client.tap("btnUp");
	client.waitForText("已满级");
}
