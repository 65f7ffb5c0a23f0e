/*
 * Sends ships out, robs them, helps a friend and hands voyages over to the server, checking the
 * screen against the server's Sea and the player's SailingState. The fixture gives a role of level
 * 80 with 500 diamonds, from which the expected prices are counted. Voyages are long, so the tests
 * move a ship's time of arrival on the server instead of waiting for it.
 */
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/friends/Friends.h"
#include "localserver/social/treasureShips/Sea.h"
#include "modules/social/treasureShips/EscortGoodsController.h"
#include "tests/support/Neighbour.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::SailingState;
using localserver::Sea;

namespace {

// Holds the client and its role; the client comes first because the player is made by it.
class TreasureShips : public testing::Test {
protected:
	void open() {
		the<Features>().open("treasureShips");
		client.pass(1.2);
	}
	Sea& sea() { return client.server().game().state<Sea>(); }

	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) {
		role.level = 80;
		role.golds = 500;
		role.vip = 3;
		put(role, 24004);
	});
};

} // namespace

TEST_F(TreasureShips, AShipSailsAndComesHome) {
	open();
	client.savePicture("the sea");
	EXPECT_TRUE(client.shows("4/4"));
	client.tap("金币宝船");
	client.pass(0.8);
	client.savePicture("which ship");
	client.tap("grade2");
	client.tap("启 航");
	client.pass(1.6);
	client.savePicture("at sea");
	// The chosen ship costs 30 of the 500 diamonds, and one of the four voyages is used.
	EXPECT_EQ(player.golds, 470);
	EXPECT_TRUE(client.shows("3/4"));
	EXPECT_TRUE(client.shows("剩余时间:59:"));
	ASSERT_TRUE(sea().find(player.id));
	// The ship is copied, because it leaves the sea on its arrival and its cargo is compared
	// afterwards.
	const auto cargo = *sea().find(player.id);
	const auto coins = player.coins;

	// The sun makes two seconds of one.
	client.tap("btnTool");
	client.pass(0.6);
	client.tap("btn3");
	client.savePicture("cards");
	client.tap("使 用");
	client.pass(1);
	EXPECT_TRUE(client.shows("阳光普照卡使用成功"));
	client.tap("btnClose");
	client.pass(0.6);
	sea().find(player.id)->until = client.server().game().now() + 20;
	// The time was changed on the server only, so the client has to ask for it again.
	the<treasureShips::EscortGoodsController>().state.ask();
	// With the sun, 20 seconds pass in 10. The ship is therefore home after 14, which it wouldn't
	// be without the card.
	client.pass(14);
	EXPECT_FALSE(sea().find(player.id));
	EXPECT_EQ(player.coins, coins + static_cast<uint32_t>(cargo.amount));
	EXPECT_TRUE(client.find("energyBtn")) << "the next one may sail";
	// A window may or may not stand in the way of the buttons here.
	if (client.shows("确 定")) client.tap("确 定");
	client.tap("recordBtn");
	client.pass(0.8);
	client.savePicture("records");
	EXPECT_TRUE(client.shows("完成运送"));
}

TEST_F(TreasureShips, ShipsAreRobbedAndFriendsHelp) {
	Neighbour weak(client, "苏小满", [](auto& role) { role.level = 60; });
	auto& game = client.server().game();
	befriend(player, weak.role);
	for (auto& pet : player.state<localserver::PetState>().pets) pet.level = 80;
	setSail(game, weak.role, 1, 3);
	// Only this ship is there.
	for (auto* one : game.people.all())
		if (one->invented) one->state<SailingState>().protectedUntil = game.now() + 9999;
	open();
	client.tap("settingsBtn");
	client.pass(0.5);
	client.tap("showChk");
	client.tap("确 定");
	client.pass(0.8);
	client.savePicture("who can be robbed");
	client.tap("苏小满");
	client.pass(0.2);
	client.tap("hull");
	client.pass(0.8);
	client.savePicture("a ship");
	const int before = sea().find(weak.role.id)->amount;
	client.tap("抢夺");
	client.pass(1.5);
	client.savePicture("battle at sea");
	const int after = sea().find(weak.role.id)->amount;
	// The attempt is counted whether the battle was won or lost.
	EXPECT_EQ(player.state<SailingState>().robs.used(game), 1);
	// The battle may end either way, so the loot is checked only if some was taken.
	if (after < before) {
		ASSERT_EQ(sea().robberies.size(), 1u);
		// A tenth is taken, rounded down: of 1234 it would be 123.
		EXPECT_EQ(before - after, before / 10);
		EXPECT_EQ(weak.role.state<SailingState>().records[0].type, int(SailingState::Record::Robbed));
	}

	// The one who was robbed helps in turn.
	sea().robberies = {
	    {.victim = weak.role.id, .robber = player.id, .time = game.steady()},
	    {.victim = weak.role.id, .robber = game.people.all().back()->id, .time = game.steady(), .amount = 500}};
	open();
	client.tap("friendBtn");
	client.pass(0.8);
	client.savePicture("a friend needs help");
	client.tap("解 救");
	client.pass(1.5);
	EXPECT_TRUE(client.shows("海上激战"));
}

TEST_F(TreasureShips, NoVoyagesAreHandedOverAtAPriceFromBefore) {
	open();
	client.tap("trustshipBtn");
	client.pass(0.6);
	client.tap("grade2");
	EXPECT_TRUE(client.shows("120"));
	// Meanwhile the player is given another voyage.
	client.server().faults().delay(62000, 1);
	player.vip = 5;
	the<treasureShips::EscortGoodsController>().state.order({.message = MessageWriter(62001).write<"cc">(9, 9)});
	client.pass(0.5);
	client.tap("开始托管");
	// The price on the screen, 120, is for four voyages at 30. With five it is 150, so the player
	// is asked again and can still refuse without paying.
	client.answer("现在需要150钻石", "取 消");
	EXPECT_EQ(player.golds, 500);
}

TEST_F(TreasureShips, TheServerSendsTheRestOfTheDay) {
	open();
	client.tap("trustshipBtn");
	client.pass(0.6);
	client.tap("grade2");
	client.pass(0.2);
	client.savePicture("trusteeship");
	EXPECT_TRUE(client.shows("120"));
	client.tap("开始托管");
	client.pass(1.2);
	EXPECT_EQ(player.golds, 380);
	auto& state = player.state<SailingState>();
	// The first of the four voyages begins at once, which leaves three.
	EXPECT_EQ(state.trustLeft, 3);
	client.tap("trustshipBtn");
	client.pass(0.6);
	client.savePicture("trusted");
	EXPECT_TRUE(client.shows("托管剩余次数：3"));
	for (int voyage = 3; voyage > 0; --voyage) {
		// Moving the arrival forward by a whole voyage brings the ship home now, and the time
		// passed next lets the server send the following one.
		sea().find(player.id)->until -= localserver::voyage;
		client.pass(1.5);
	}
	EXPECT_EQ(state.trustLeft, 0);
	// No voyages are left to send, but the last ship is still on its way.
	EXPECT_TRUE(sea().find(player.id));
}
