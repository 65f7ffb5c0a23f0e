/*
 * Plays through the platforms on which fighting pets stand: activating, levelling, adding stars
 * and strengthening them by giving up resting pets. Items and levels are set directly in the
 * server's state, after which the client has to ask again or open a screen to learn of them.
 * Results are checked on both sides, in the server's platforms and in the client's model or texts.
 * The later tests replace, silence or delay single answers to see that the screen doesn't mix up
 * platforms or keep pets that are gone.
 */
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/stage/Stages.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::Player;

namespace {

// Bricks pay for activating and for levels, beams for stars and footings for strengthening.
constexpr int brick = 10401, footing = 10402, beam = 10403;

/// Two fighting pets and four resting ones with two stars, and money for everything.
void prepare(Player& player) {
	player.level = 120;
	player.coins = 1'000'000;
	player.golds = 1000;
	player.state<localserver::PetState>().pets.front().level = 100;
	addPet(player, 600'007, 4).level = 110;
	// The types step by three, 600'010, 600'013, 600'016 and 600'019, so the resting pets all
	// differ.
	for (int i = 0; i < 4; ++i) addPet(player, 600'010 + 3 * i).star = 2;
}

// The number is an index into the list of pets and starts at 0, unlike the positions given to
// addPet.
int powerOf(const Player& player, int pet) {
	return localserver::powerOf(player, player.state<localserver::PetState>().pets[static_cast<size_t>(pet)]);
}

} // namespace

TEST(Platforms, StrengthenWhoStandsOnThem) {
	GameClient client;
	auto& player = client.enterReady(prepare);
	auto& platforms = player.state<localserver::StageState>().platforms;
	// Both powers are noted beforehand, so that the gain can be pinned to the pet on the second
	// platform while the first pet's power stays the same.
	int first = powerOf(player, 0), second = powerOf(player, 1);
	the<Features>().open("pet", 2);
	client.pass(0.5);
	client.tap("stageBtn");
	client.pass(1);
	client.savePicture("not activated");
	client.tap("升 星");
	client.waitForText("本战台尚未激活,请先激活");
	// A battle may bring some while the player looks.
	put(player, brick, 7);
	// The bricks were put straight into the server's bag. The client has to know of them to work
	// out how many are missing.
	the<BagController>().items.ask();
	client.pass(0.5);

	// What is missing takes diamonds.
	client.tap("激 活");
	client.answer("共消耗300钻石");
	client.pass(0.5);
	client.savePicture("activated");
	client.pass(2);
	EXPECT_EQ(platforms[1].level, 1);
	// The 300 diamonds for the missing bricks leave 700 of the 1000 that prepare gave.
	EXPECT_EQ(player.golds, 700);
	EXPECT_GT(powerOf(player, 1), second);
	EXPECT_EQ(powerOf(player, 0), first);
	const auto& shown = the<PetController>().model.pet_fight_list[1];
	EXPECT_EQ(shown.fight_num, powerOf(player, 1)) << "the client knows";
	EXPECT_EQ(shown.stage_lv, 1);

	// Activating has used up the seven bricks, so growing is refused until new ones are put into
	// the bag.
	client.tap("growBtn");
	client.waitForText("升级失败，材料不足");
	put(player, brick, 20);
	client.tap("growBtn");
	client.pass(2);
	client.savePicture("second level");
	EXPECT_EQ(platforms[1].level, 2);
	// High levels have no room in a signed byte.
	platforms[1].level = 300;
	the<PetController>().pets.ask();
	client.pass(0.5);
	EXPECT_GT(the<PetController>().model.pet_fight_list[1].stage_lv, 0);
	// Returns to the level that was reached by tapping, from which the star step goes on.
	platforms[1].level = 2;

	put(player, beam, 5);
	client.tap("升 星");
	client.pass(0.5);
	client.savePicture("star");
	client.tap("growBtn");
	client.pass(2);
	EXPECT_EQ(platforms[1].star, 1);
	client.savePicture("first star");

	// The other platform is still to be activated.
	client.tap("formerBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("1号战台"));
	EXPECT_TRUE(client.shows("激 活"));
}

TEST(Platforms, AreStrengthenedWithPets) {
	GameClient client;
	auto& player = client.enterReady([](Player& role) {
		prepare(role);
		// Level 120 equals the player's own level, so the first attempt to grow must be refused.
		role.state<localserver::StageState>().platforms[0].level = 120;
		role.state<localserver::PetState>().pets[2].level = 50;
		// A pet with three stars and a locked one with two join the list. Neither may be offered,
		// which leaves the four resting pets of prepare as the only choices.
		addPet(role, 600'031).star = 3;
		auto& locked = addPet(role, 600'034);
		locked.star = 2;
		locked.locked = true;
	});
	auto& pets = player.state<localserver::PetState>().pets;
	// The key is copied because giving up pets shifts the list, so an index or a reference
	// wouldn't keep pointing at this pet.
	const auto dear = pets[2].key;
	auto& platform = player.state<localserver::StageState>().platforms[0];
	const size_t all = pets.size();
	// Opens a place, checks how many pets are offered and takes the first of them. The buttons
	// share one text, so the first is tapped by its coordinates. A failed ASSERT leaves only this
	// lambda, not the whole test.
	auto choose = [&](std::string_view place, int choices) {
		client.tap(place);
		client.pass(0.5);
		const auto texts = client.texts();
		EXPECT_EQ(std::ranges::count(texts, "添 加", &Driver::Text::text), choices);
		const auto first = std::ranges::find(texts, "添 加", &Driver::Text::text);
		ASSERT_NE(first, texts.end());
		client.tap({first->place.x, first->place.y + first->place.height / 2});
		client.pass(0.5);
	};
	the<Features>().open("stage", 1);
	client.pass(0.5);
	client.tap("growBtn");
	client.waitForText("升级失败，不能超过玩家等级");
	client.tap("强 化");
	client.pass(2);
	client.savePicture("strengthening");

	// What was refused takes nothing, and the pet stays where it was put.
	choose("place1", 4);
	client.tap("growBtn");
	client.waitForText("强化失败，材料不足");
	EXPECT_EQ(pets.size(), all);
	put(player, footing, 100);
	client.tap("growBtn");
	client.pass(0.4);
	client.savePicture("strengthened");
	client.pass(2);
	EXPECT_EQ(platform.strength, 1);
	EXPECT_EQ(pets.size(), all - 1);

	// The next step takes two.
	choose("place1", 3);
	client.tap("growBtn");
	client.waitForText("强化失败，精灵数量不正确");
	choose("place2", 2);
	client.pass(2);
	client.savePicture("two pets");

	// After a lost link nobody is offered again who is gone.
	client.server().faults().silence(61241, 1);
	client.tap("growBtn");
	// Waits on the server's own state, as the answer is silenced. Cutting the link earlier could
	// lose the request itself.
	client.waitFor([&] { return platform.strength == 2; }, "the step");
	client.server().faults().closeLinks();
	client.answer("是否重连");
	client.pass(2);
	client.savePicture("second step");
	client.waitForText("强化等级:2");
	// Nobody has been chosen since the link came back, so this tap must not strengthen anything.
	// Pets left over in the places would show here.
	client.tap("growBtn");
	client.pass(1);
	EXPECT_EQ(platform.strength, 2);
	ASSERT_TRUE(player.state<localserver::PetState>().find(dear)) << "fresh ones come first";
	// Three of the four are used up. The last choice is the pet of level 50, and giving it up
	// needs a confirmation, which is declined.
	choose("place1", 1);
	client.savePicture("choice");
	client.tap("growBtn");
	client.answer("强化会用掉Lv.50的", "取 消");
	client.tap("place1");
	client.pass(0.5);

	// Sets the highest step directly on the server. At that point the screen has neither places
	// for pets nor a price to show.
	platform.strength = localserver::Platform::highestStrength;
	client.tap("backBtn");
	client.waitForText("强化等级:10(MAX)");
	client.savePicture("full");
	EXPECT_FALSE(client.find("place1"));
	EXPECT_FALSE(client.find("coins"));
}

/// A server may number them by the positions of their pets.
TEST(Platforms, AreToldInTheOrderOfTheTeam) {
	GameClient client;
	client.enterReady([](Player& role) {
		prepare(role);
		role.state<localserver::StageState>().platforms[1].level = 30;
	});
	// Replaces the server's own answer with two entries numbered 1 and 4. Opening number 2 must
	// find the second entry by its order, since none carries that number.
	client.server().game().answer(61200, [](Player&, MessageReader&, MessageWriter& out) {
		out.write<"h">(2);
		for (int position : {1, 4}) out.write<"hcchhhhh">(position, 1, position > 1, 30, 0, 0, 0, 0);
	});
	the<Features>().open("stage", 2);
	client.waitForText("等级:30");
}

TEST(Platforms, ShowNothingOfAnotherOne) {
	GameClient client;
	client.enterReady([](Player& role) {
		prepare(role);
		auto& platforms = role.state<localserver::StageState>().platforms;
		platforms[0].level = 30;
		platforms[1].level = 60;
	});
	// Counted from the opening, the first platform's answer is due after about 1 second and the
	// second's after about 1.5. The checks at 1.3 seconds fall between them, when a mixed-up
	// screen would show level 30.
	client.server().faults().delay(61220, 1);
	the<Features>().open("stage", 1);
	client.pass(0.5);
	client.tap("nextBtn");
	// The answer about the first one comes while the second one is open.
	client.pass(0.8);
	EXPECT_TRUE(client.shows("2号战台"));
	EXPECT_FALSE(client.shows("等级:30"));
	client.waitForText("等级:60");
}
