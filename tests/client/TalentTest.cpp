/*
 * Learns and resets talents through the screen and follows their effect on the power of pets, the
 * marks, the diamonds and the talent tree of another player. The tests compare the screen with the
 * server's player, whose level decides how many points there are. The last one delays or drops
 * answers to prove that prices and levels on the screen never lag behind what was learned.
 */
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/talent/Talents.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(Talents, PointsGrowTheTreeAndThePets) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 64;
		role.golds = 100;
		role.state<localserver::PetState>().pets.front().level = 50;
	});
	client.pass(1);
	// The mark is lit as long as points wait to be spent, and goes out below once all three are
	// used.
	EXPECT_TRUE(the<Marks>().lit("trainer.talent"));
	auto& pet = player.state<localserver::PetState>().pets.front();
	const int power = powerOf(player, pet);
	the<Features>().open("talent");
	client.pass(1);
	client.savePicture("fresh");
	client.tap("Button_reset");
	client.waitForText("没有可重置的天赋点数");
	// Talents have no names to tap, so they are chosen by their place on the screen.
	auto choose = [&](float x, float y) {
		client.tap(engine::Vec2{x, y});
		client.pass(0.3);
	};
	// The second talent of the first row needs the first.
	choose(256, 815);
	client.savePicture("blocked");
	client.tap("学 习");
	client.waitForText("需要学习天赋: 早起练拳");
	choose(128, 815);
	for (int level = 1; level <= 3; ++level) {
		client.tap("学 习");
		client.pass(0.3);
		client.savePicture(fmt::format("level {}", level));
		client.pass(1);
		EXPECT_TRUE(client.shows(fmt::format("攻击: {}", level)));
	}
	EXPECT_GT(powerOf(player, pet), power);
	EXPECT_FALSE(the<Marks>().lit("trainer.talent"));
	client.tap("学 习");
	client.waitForText("天赋点不足");

	// The pet's own account tells what it owes to its trainer.
	the<Features>().open("pet", 1);
	client.pass(0.5);
	client.tap(engine::Vec2{320, 700});
	client.pass(1);
	client.tap("breakdownBtn");
	client.pass(1);
	client.savePicture("breakdown");
	// The share of the talents stands at the end of the account, which has to be scrolled there
	// first.
	client.drag({320, 400}, {320, 900});
	client.pass(1);
	EXPECT_TRUE(client.shows("增加3%攻击"));
	client.savePicture("its end");

	the<Features>().open("talent");
	client.pass(1);
	client.tap("重 置");
	// Three learned levels cost 5 diamonds each, 15 in all, and leave 85 of the 100. The points
	// come back and the power falls to its first value.
	client.answer("确定消耗15钻石重置所有天赋？");
	client.pass(1);
	EXPECT_EQ(player.golds, 85);
	EXPECT_TRUE(client.shows("剩余: 3"));
	EXPECT_EQ(powerOf(player, pet), power);
}

TEST(Talents, OfOthersCanBeLookedAt) {
	GameClient client;
	client.enterReady();
	auto everybody = client.server().game().people.all();
	// The result is used without a check, so the server's people must include an invented one
	// above level 200.
	auto& other = **std::ranges::find_if(everybody, [](auto* one) { return one->invented && one->level > 200; });
	the<RoleController>().showPlayer({other.id, localserver::serverId, localserver::platformId});
	client.pass(1);
	client.tap("roleTouchPanel");
	client.pass(0.5);
	client.tap("stoneBtn");
	client.pass(1);
	client.savePicture("tree");
	EXPECT_TRUE(client.shows(other.name));
	client.tap("Button_x");
	client.pass(0.5);
	EXPECT_TRUE(client.find("formationBtn"));
}

TEST(Talents, WhatAResetCostsIsNeverThatOfAnOlderTree) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 80;
		role.golds = 100;
	});
	the<Features>().open("talent");
	client.pass(1);
	client.tap(engine::Vec2{128, 815});
	client.tap("学 习");
	client.waitForText("攻击: 1");
	// The reset is tapped while this answer is still under way. No price may be asked then, as it
	// would count one level only.
	client.server().faults().delay(51001, 1, 1);
	client.tap("学 习");
	client.tap("重 置");
	client.pass(0.3);
	EXPECT_FALSE(client.shows("确定消耗"));
	client.waitForText("攻击: 2");
	client.pass(1);

	// Nor is the level before taught again.
	client.server().faults().delay(51000, 1.5, 1);
	client.tap("学 习");
	// These taps fall within 0.9 seconds, before the answer held back for 1.5 seconds, and must
	// not send the same level again.
	for (int i = 0; i < 3; ++i) {
		client.pass(0.3);
		client.tap("学 习");
		EXPECT_FALSE(client.shows("失败"));
	}
	client.waitForText("攻击: 3");
	client.pass(1);

	// What was learned is shown though the answer never comes.
	client.server().faults().silence(51001, 1);
	client.tap("学 习");
	client.waitForText("攻击: 4");
	client.tap("重 置");
	// Four levels at 5 diamonds make 20, which also shows that the hasty taps before taught
	// nothing extra.
	client.answer("确定消耗20钻石重置所有天赋？");
	client.waitForText("剩余: 11");
	EXPECT_EQ(player.golds, 80);
}
