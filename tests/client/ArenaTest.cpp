#include "localserver/contests/arena/Arena.h"
#include "engine/base/Clock.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/contests/arena/ArenaController.h"
#include "modules/contests/arena/ArenaView.h"
#include "player/PetController.h"
#include "tests/support/Neighbour.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::arena;

namespace {

/// A strong team, so that the player wins.
void strengthen(localserver::Player& player) {
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'001, position);
	for (auto& pet : player.state<localserver::PetState>().pets) {
		pet.level = 320;
		pet.star = 7;
	}
}

int placeOf(GameClient& client, const localserver::Player& player) {
	const auto places = localserver::arenaPlaces(client.server().game());
	return static_cast<int>(std::ranges::find(places, &player) - places.begin()) + 1;
}

} // namespace

TEST(Arena, AVictoryTakesTheOpponentsPlaceAndTheNightPaysForIt) {
	double ahead = 0;
	GameClient client({}, {.clock = [&ahead] { return the<Clock>().now() + ahead; }});
	auto& player = client.enterReady([](auto& role) {
		role.level = 120;
		role.golds = 500;
	});
	strengthen(player);
	the<Features>().open("arena");
	client.waitForText("剩余挑战次数：10");
	client.pass(0.5);
	client.savePicture("arena");
	const int before = placeOf(client, player);
	EXPECT_GT(before, 5);

	client.tap("挑 战");
	client.waitForText("接下来挑战");
	client.savePicture("announced");
	client.waitForText("挑战成功，获得36000金币", 200);
	client.waitForText("竞技排名上升到第", 200);
	client.savePicture("the new place");
	EXPECT_LT(placeOf(client, player), before);

	client.waitFor([] { return the<ArenaView>().isShown(); }, "the way back");
	client.waitForText("剩余挑战次数：9");
	// One more try is asked for with its price.
	client.tap("buyBtn");
	client.answer("20钻石");
	client.waitForText("剩余挑战次数：10");
	EXPECT_EQ(player.golds, 480);
	client.tap("竞技排行");
	client.pass(0.5);
	client.savePicture("leaders");

	// It is a quarter past six in the morning; the prizes come at nine in the evening, once.
	const auto& mails = player.state<localserver::MailState>().mails;
	const size_t letters = mails.size();
	ahead += 15 * 3600;
	client.pass(3);
	ASSERT_EQ(mails.size(), letters + 1);
	EXPECT_GT(mails[0].money.golds, 0);
	EXPECT_GT(mails[0].money.honour, 0);
}

TEST(Arena, ATryIsForThePlaceThatWasOffered) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 60; });
	Neighbour rival(client, "苏小满", [](auto& role) {
		role.level = 200;
		strengthen(role);
	});
	the<Features>().open("arena");
	client.waitForText("剩余挑战次数：10");
	const ArenaInfo seen = *the<ArenaController>().arena;
	const auto wanted = std::ranges::find_if(seen.array, [&](const ArenaRole& one) { return one.rank < seen.my_rank; });
	auto isOffered = [&] {
		rival.say(MessageWriter(21001));
		const auto answer = rival.hears(21001);
		return std::ranges::count(MessageReader(*answer).read<ArenaInfo>().array, wanted->who, &ArenaRole::who) > 0;
	};
	while (!isOffered()) client.pass(0.1);
	// The rival is quicker.
	the<ArenaController>().challenge(*wanted);
	client.pass(0.3);
	rival.say(MessageWriter(21002).write<"k">(wanted->who));
	rival.say(MessageWriter(20001));
	client.waitForText("没有打成", 30);
	client.waitFor([] { return the<ArenaView>().isShown(); }, "the way back");
	EXPECT_TRUE(client.waitForText("剩余挑战次数：10"));
}

TEST(Arena, TheOwnPowerCountsANewWeapon) {
	constexpr int weapon = 100'101;
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 60;
		put(role, weapon);
	});
	client.pass(1);
	const int before = teamPowerOf(player);
	const auto& items = player.state<localserver::BagState>().items;
	the<PetController>().putOn(1, {std::ranges::find(items, weapon, &localserver::Item::type)->key});
	client.pass(1);
	ASSERT_GT(teamPowerOf(player), before);
	the<Features>().open("arena");
	client.waitForText(std::to_string(teamPowerOf(player)));
}

TEST(Arena, WhoHasLostIsLedBackAndAdvised) {
	GameClient client;
	client.enterReady([](auto& role) { role.level = 60; });
	the<Features>().open("arena");
	client.waitForText("挑 战");
	client.tap("挑 战");
	client.waitForText("接下来挑战");
	client.waitFor([] { return the<ArenaView>().isShown(); }, "the way back", 200);
	client.waitForText("通过以下方式可以提升战斗力");
	EXPECT_TRUE(the<ArenaView>().isShown());
	client.pass(1);
	client.savePicture("advice");
}

TEST(Arena, HonourBuysWhatTheShopOffers) {
	GameClient client;
	auto& player = client.enterReady([](auto& role) {
		role.level = 60;
		role.honour = 1000;
	});
	the<Features>().open("arena");
	client.waitForText("荣誉商城");
	client.tap("荣誉商城");
	client.waitForText("刷 新");
	client.pass(0.5);
	client.savePicture("shop");
	client.tap("刷 新");
	client.answer("荣誉，刷新荣誉商店");
	client.pass(0.5);
	EXPECT_EQ(player.honour, 950);
	client.pass(0.5);
	client.tap("buyBtn");
	client.pass(0.5);
	EXPECT_LT(player.honour, 950);
}
