/*
 * Plays the star maps of pets through a whole client and compares what the screen shows with the
 * state of the local server behind it. The tests set up a role, act through taps or direct calls
 * on the server's player, and let time pass so that answers and animations can arrive. Lit stars
 * are counted by pet key in StarMapState, and the dust that pays for them is item 1030 in the bag.
 */
#include "localserver/pets/starMap/StarMap.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/role/experience.h"
#include "modules/pets/pet/PetView.h"
#include "player/BagUtils.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(StarMap, StarsLightUpOneAfterAnother) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 79;
		addPet(role, 600'009, 2).star = 5;
		put(role, 1030, 999);
	});
	const auto& pet = player.state<localserver::PetState>().pets.back();
	auto& state = player.state<localserver::StarMapState>();
	const int atFirst = powerOf(player, pet);

	open<pet::PetView>(2);
	client.tap("starBtn");
	// At level 79 the button only tells that level 80 is needed; the experience gained next closes
	// that gap of one level.
	client.waitForText("功能80级开启");
	localserver::gainExp(player, localserver::expForNextLevel(79));
	client.pass(3);
	the<Features>().open("starMap", 2);
	client.waitForText("灯笼座");
	client.pass(1);
	client.savePicture("dark");

	client.tap("Btn3");
	client.tap("激 活");
	client.waitForText("灯肚还未激活哦");
	client.tap("Btn1");
	auto light = [&](int star) {
		// One attempt need not light the star, so it is repeated until the server counts it, at
		// most 60 times or about 21 seconds.
		for (int i = 0; i < 60 && state.lit[pet.key] < star; ++i) {
			client.tap("激 活");
			client.pass(0.35);
		}
		client.pass(0.6);
		client.savePicture(fmt::format("star {}", star));
		client.pass(2);
	};
	light(1);
	EXPECT_GT(powerOf(player, pet), atFirst);
	light(2);
	client.savePicture("two stars");
	light(3);
	client.waitForText("茶壶座");
	client.pass(1);
	client.savePicture("the next sky");

	// Many attempts at once go on from star to star, until the dust is used up.
	client.tap("btn_set");
	client.waitForText("连续次数");
	client.pass(0.5);
	client.tap("btn_up1");
	client.savePicture("attempts");
	client.tap("btn_set");
	client.waitForText("次数：110");
	client.tap("连续激活");
	client.waitForText("激活报告");
	client.pass(0.5);
	client.savePicture("report");
	EXPECT_GT(state.lit[pet.key], 6);
	client.tap("panel");
	client.pass(1);
	client.savePicture("far up");

	// Whatever the attempts left over goes, so that the panel is seen with no dust at all.
	take(player, 1030, static_cast<int>(countOf(player, 1030)));
	client.tap("btn_acts");
	client.pass(1);
	client.savePicture("no dust");
}

/// Who looks at another pet before the answer has come sees that pet's stars, and no star lights up but the right one.
TEST(StarMap, AnswersForAnotherPetLeaveTheShownOneAlone) {
	GameClient client;
	client.enterReady([](localserver::Player& role) {
		role.level = 90;
		const Key second = addPet(role, 600'009, 2).key;
		role.state<localserver::StarMapState>().lit[second] = 4;
		put(role, 1030, 999);
	});
	the<Features>().open("starMap", 1);
	client.waitForText("灯笼座");
	// The answer is held back for 0.5 seconds so that the tap on the other pet comes first. The 2
	// seconds passed below let it arrive before the check.
	client.server().faults().delay(63001, 0.5);
	client.tap("激 活");
	client.tap({175, 894});
	client.waitForText("茶壶座");
	client.pass(2);
	client.savePicture("the other pet");
	EXPECT_TRUE(client.shows("壶嘴"));
}

/// The dust of its stars comes back with a pet that is used up.
TEST(StarMap, DustComesBackWithUsedUpPets) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 90; });
	const Key pet = addPet(player, 600'009).key;
	player.state<localserver::StarMapState>().lit[pet] = 4;
	takePets(player, {pet});
	// Four lit stars give back 30 in all: 5 for each of the first three and 15 for the fourth.
	client.waitFor([] { return BagUtils::getBagGoodsNumByTypeId(1030) == 3 * 5 + 15; }, "the dust");
	EXPECT_FALSE(player.state<localserver::StarMapState>().lit.contains(pet));
}
