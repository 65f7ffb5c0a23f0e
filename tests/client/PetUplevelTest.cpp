/*
 * Drives the pet level-up screen through a simulated client and compares what it shows with the
 * state of the local server. Each test prepares the role while entering, opens the screen, taps
 * buttons by their visible text and lets time pass until messages and effects are through.
 * References into the player's state stay live, so a check after a pause reads what the server has
 * just written. The cases are bound together by one rule: a pet can't rise above its trainer's
 * level, and what it ate beyond that isn't lost.
 */
#include "config/ElvesExp.h"
#include "engine/scene/Label.h"
#include "localserver/Faults.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/role/experience.h"
#include "player/BagController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(PetUplevel, CrystalsRaiseAPetAsFarAsItsTrainerIs) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 20;
		addPet(role, 600'007, 2).star = 5;
	});
	auto& first = player.state<localserver::PetState>().pets.front();
	// The picture is taken 0.3 seconds after the tap and named after the level reached by then;
	// another 1.5 seconds let the screen settle before the next step.
	auto press = [&](std::string_view button) {
		client.tap(button);
		client.pass(0.3);
		client.savePicture(fmt::format("level {}", first.level));
		client.pass(1.5);
	};
	the<Features>().open("petUplevel", 1);
	client.pass(1);
	client.savePicture("fresh");

	// One of the smallest crystals is enough for many of the first levels, and the screen says so.
	EXPECT_TRUE(client.shows("微型能量水晶x1"));
	// The promised text is copied before the tap, because the label may be renewed once the level
	// has changed.
	auto next = client.find("levelNext");
	const std::string promised = std::dynamic_pointer_cast<Label>(next)->text();
	press("升 1 级");
	EXPECT_EQ(promised, std::to_string(first.level));
	EXPECT_TRUE(has(player, 1005, 19));

	// Ten levels would take more than the trainer's level lets the pet use; the rest stays in the bag.
	press("升 10 级");
	EXPECT_EQ(first.level, 20);
	EXPECT_TRUE(has(player, 1005, 10));
	// What is left is read from the bag instead of being written down, and the refused tap that
	// follows must leave exactly this number.
	const int left =
	    std::ranges::find(player.state<localserver::BagState>().items, 1005, &localserver::Item::type)->num;
	press("升 1 级");
	client.waitForText("不能超过人物等级");
	EXPECT_TRUE(has(player, 1005, left));

	// The second pet finds an empty bag.
	client.drag({420, 680}, {200, 680});
	client.pass(0.5);
	// This changes only the server's bag, so the client asks for its bag again before the button
	// is tried.
	take(player, 1005, left);
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(0.5);
	client.savePicture("no crystals");
	client.tap("升 1 级");
	client.answer("水晶不足", "不去");
}

TEST(PetUplevel, WhatWasEatenTooMuchCountsOnceTheTrainerHasGrown) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 4;
		put(role, 1005, 5);
	});
	auto& pet = player.state<localserver::PetState>().pets.front();
	the<Features>().open("petUplevel", 1);
	client.pass(1);
	client.tap("升 10 级");
	client.pass(2);
	EXPECT_EQ(pet.level, 4);
	client.savePicture("held back");
	EXPECT_TRUE(client.shows("先提升训练师等级"));

	// Exactly the experience that level 4 needs takes the trainer to level 5, which lifts the
	// pet's limit by one.
	localserver::gainExp(player, localserver::expForNextLevel(4));
	client.pass(3);
	client.tap("升 1 级");
	client.pass(1);
	EXPECT_EQ(pet.level, 5);
}

TEST(PetUplevel, ShowsWhatALostAnswerHadDone) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 60; });
	const auto& pet = player.state<localserver::PetState>().pets.front();
	the<Features>().open("petUplevel", 1);
	client.pass(0.5);
	// The server does the work but its answer is lost, so the client learns the new level only
	// after it has linked up again.
	client.server().faults().silence(50020, 1);
	client.tap("升 1 级");
	client.pass(0.5);
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(1);
	ASSERT_GT(pet.level, 1);
	EXPECT_EQ(std::dynamic_pointer_cast<Label>(client.find("levelNow"))->text(), std::to_string(pet.level));
	EXPECT_TRUE(client.shows(fmt::format("下一级需要经验：{}", mirevale::Config::ElvesExp[pet.level].exp - pet.exp)));
}

TEST(PetUplevel, TheBottomBarTellsThatANewLevelLetsPetsGrow) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 10;
		// Pet and trainer both stand at level 10, so the mark stays dark in spite of 20 crystals.
		// Level 11 makes room and lights it.
		role.state<localserver::PetState>().at(1)->level = 10;
		role.state<localserver::BagState>().items.clear();
		put(role, 1005, 20);
	});
	client.pass(1);
	EXPECT_FALSE(the<Marks>().lit("pet"));
	localserver::gainExp(player, localserver::expForNextLevel(10));
	client.pass(3);
	EXPECT_TRUE(the<Marks>().lit("pet"));
}
