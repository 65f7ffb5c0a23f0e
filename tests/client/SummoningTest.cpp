/*
 * Summons pets through the screen and checks who arrives, what it costs and when the show of new
 * pets appears. The fixture starts a client with a role of level 40 and 5000 diamonds, and the
 * tests read the server's pets and counters directly. A summons is usually a tap on the bottom
 * bar, a wait for the button that closes the show, and a tap on it, since the show has to be
 * closed before the bar is used again. Refused, late and lost answers are made with the server's
 * faults.
 */
#include "localserver/pets/summoning/Summoning.h"
#include "core/CoreEvents.h"
#include "engine/scene/Label.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/summoning/LotteryController.h"
#include "modules/pets/summoning/LotteryResultView.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::PetState;

namespace {

// Gives each test a fresh client and role, with helpers for the steps that nearly all of them
// share.
class Summoning : public testing::Test {
protected:
	void open() {
		the<Features>().open("summoning");
		client.pass(1);
	}
	/// The bottom bar has buttons of the same names.
	void summon(const char* button) { client.tap(*client.find("summoning/lottery.xml")->find(button)); }
	size_t pets() { return player.state<PetState>().pets.size(); }
	/// Waits until all pets stand there.
	void watch() {
		// The closing button comes last, so its text means that the show is complete; a long row
		// of pets may take up to 60 seconds.
		client.waitForText("收 下", 60);
		client.pass(0.5);
	}

	// The client has to be declared before the player, because members are initialised in this
	// order and the player is made by the client.
	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) {
		role.golds = 5000;
		role.level = 40;
	});
};

} // namespace

TEST_F(Summoning, FreeThenForDiamondsThenForCharms) {
	open();
	client.savePicture("screen");
	const size_t before = pets();
	EXPECT_TRUE(client.shows("今日免费"));
	summon("Button_2");
	summon("Button_2");
	client.pass(0.8);
	client.savePicture("circle");
	watch();
	client.pass(1);
	client.savePicture("one");
	EXPECT_EQ(pets(), before + 1) << "the second tap did nothing";
	EXPECT_EQ(player.golds, 5000);
	client.tap("再来一次");
	watch();
	client.pass(1);
	client.tap("收 下");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("今日免费"));
	summon("Button_3");
	watch();
	client.pass(4);
	client.savePicture("ten");
	// One free pet, one from summoning again and ten from Button_3 make twelve.
	EXPECT_EQ(pets(), before + 12);
	const int left = player.golds;
	EXPECT_LT(left, 5000);
	client.tap("收 下");
	client.pass(0.5);

	// A new role has five charms.
	summon("Button_4");
	EXPECT_TRUE(client.waitForText("捕捉符不足"));
	client.pass(1);
	summon("Button_1");
	watch();
	EXPECT_TRUE(client.shows("1/4"));
	// Of the five charms one is spent, which leaves four and is too few for Button_4; the diamonds
	// stay as they were.
	EXPECT_TRUE(has(player, 61003, 4));
	EXPECT_EQ(player.golds, left);
}

TEST_F(Summoning, GoesOnAfterRefusalsAndLostAnswers) {
	player.state<localserver::SummoningState>() = {.freeDay = client.server().game().today(), .free = 2};
	open();
	auto& faults = client.server().faults();
	const size_t before = pets();
	faults.refuse(50011, 21, 1);
	summon("Button_2");
	client.answer("精灵太多了", "不去");
	// Here the server does its work and only the answer is damaged, so the pet counts although no
	// show announces it.
	faults.cutShort(50011, 4, 1);
	summon("Button_2");
	client.pass(1);
	faults.silence(50011, 1);
	summon("Button_2");
	client.pass(0.5);
	faults.closeLinks();
	// The silenced summons is shown after the new connection, without another tap on the button.
	client.answer("是否重连");
	client.waitForText("新伙伴来啦", 20);
	watch();
	client.tap("收 下");
	client.pass(0.5);
	summon("Button_2");
	watch();
	// The refused summons adds nobody; the cut one, the silenced one and the last one add one pet
	// each.
	EXPECT_EQ(pets(), before + 3) << "the one whose arrival nobody saw is there, too";

	player.golds = 0;
	client.tap("收 下");
	open();
	summon("Button_2");
	client.answer("钻石不足，是否前去充值？", "不去");
}

TEST_F(Summoning, WhoIsSummonedArrivesOnceAndWhereverThePlayerIs) {
	open();
	summon("Button_2");
	client.pass(0.5);
	// Some servers name the pet a second time.
	MessageWriter given(15006);
	// The message names the type of the pet that was just summoned, while its show is still
	// running, and must not start another.
	given.write<"hii">(1, player.state<PetState>().pets.back().type, 1);
	client.server().faults().push(given);
	watch();
	EXPECT_TRUE(client.shows("扭蛋成功"));
	client.tap("收 下");
	client.pass(1);

	client.server().faults().delay(50011, 1, 1);
	summon("Button_2");
	constexpr int another = 13011;
	// The lost order has another number than the summons under way, 13011 instead of 50011, so the
	// client has to go on waiting for its answer.
	fire(ORDER_LOST, another);
	watch();
	EXPECT_TRUE(client.shows("扭蛋成功")) << "the summons wasn't lost";
	client.tap("收 下");
	// A second show would have begun within these seconds.
	client.pass(3);
	EXPECT_FALSE(client.shows("收 下"));

	// Elsewhere no show begins.
	client.server().faults().delay(50011, 1, 1);
	summon("Button_2");
	the<Features>().open("pet");
	client.waitForText("扭蛋成功");
	client.pass(3);
	EXPECT_FALSE(client.shows("收 下"));
}

TEST_F(Summoning, WhatIsPromisedComes) {
	// After 29 summons in vain the next with Button_2 must bring at least 5 stars, and after 19
	// the next with Button_1 at least 4.
	player.state<localserver::SummoningState>().diamondsInVain = 29;
	player.state<localserver::SummoningState>().charmsInVain = 19;
	open();
	for (auto [button, stars] : {std::pair("Button_2", 5), {"Button_1", 4}}) {
		summon(button);
		watch();
		EXPECT_GE(player.state<PetState>().pets.back().star, stars);
		client.tap("收 下");
		client.pass(0.5);
	}
}

TEST_F(Summoning, NobodyIsLostInLongLists) {
	auto& view = the<summoning::LotteryResultView>();
	std::vector<summoning::DrawnPet> many(14, {.id = 600'001, .name = "甲", .star = 3, .pro = 1});
	many[2] = {.id = 600'073, .name = "稀客", .star = 6, .pro = 1};
	view.showResult(many);
	client.pass(0.3);
	// A tap goes on, first to whoever is rare.
	client.tap({320, 300});
	client.pass(0.4);
	client.savePicture("rare");
	EXPECT_TRUE(client.shows("稀客"));
	// While the rare pet is shown alone the show isn't over, so it can't be closed yet.
	EXPECT_FALSE(client.find("Button_quit"));
	client.tap({320, 300});
	client.pass(4);
	client.savePicture("twelve");
	// One of the 14 is rare, which leaves 13 of this name, but a screen takes only twelve pets:
	// the rare one and 11 of these.
	EXPECT_EQ(std::ranges::count(client.texts(), std::string("甲"), &Driver::Text::text), 11);
	view.showResult({many[0], many[1]});
	client.pass(3);
	client.savePicture("pair");
	client.tap("收 下");
	EXPECT_FALSE(view.isShown());
}

TEST_F(Summoning, PetsOutOfEggsAreWelcomedToo) {
	localserver::give(player, {{600'004, 1, 3}, {600'169, 1, 5}, {1000, 20}});
	client.waitForText("收 下");
	client.savePicture("hatched");
	EXPECT_TRUE(client.shows("灶膛仔"));
	EXPECT_FALSE(client.find("Button_again"));
	client.tap("收 下");
	// The coins given together with the pets are looked for only after the show is closed.
	client.waitForText("金币");
	client.pass(3);
	localserver::give(player, 600'007, 10);
	client.waitForText("收 下");
	client.savePicture("ten at once");
	client.tap("收 下");
	client.pass(1);
	EXPECT_FALSE(client.shows("收 下"));
}
