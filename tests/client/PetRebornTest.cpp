/*
 * Checks the rebirth of a raised pet: the choice, the question with its rewards, refusal of a
 * locked pet, and what the server has reset and given back. The first test follows one pet through
 * all of this and reads the result from the server's state. The second delays an answer until
 * another pet's question is open, to see that the answer doesn't disturb it.
 */
#include "config/Awaken.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(PetReborn, GivesBackWhatRaisedThePet) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 210;
		auto& raised = addPet(role, 600'006);
		raised.star = 7;
		raised.level = 120;
		raised.awakening = 11;
		raised.skills = {11, 12, 13};
		addPet(role, 600'009).star = 7;
	});
	// Index 0 is the pet that each player starts with; the raised one comes next. The key is
	// copied and the pet looked up anew each time, so no reference has to outlive a change of the
	// roster.
	const Key key = player.state<localserver::PetState>().pets[1].key;
	auto pet = [&]() -> localserver::Pet& { return *player.state<localserver::PetState>().find(key); };
	client.pass(1);
	the<Features>().open("petReborn");
	client.pass(0.5);
	client.savePicture("nobody");
	client.tap("btn_decompose");
	client.waitForText("请选择需要重生的精灵");

	// The pet that was never raised isn't offered.
	client.tap("pet");
	client.pass(0.5);
	client.tap("选 择");
	client.pass(0.5);
	client.savePicture("chosen");
	EXPECT_TRUE(client.shows("1星1阶"));
	client.tap("btn_decompose");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("终级能量水晶"));
	client.savePicture("rewards");
	client.tap("btn_cancel");
	client.pass(0.5);
	EXPECT_EQ(pet().level, 120);

	pet().locked = true;
	client.tap("btn_decompose");
	client.waitForText("锁定的精灵不能重生");
	// The client sees that it's locked, and lets it go.
	client.pass(1.5);
	pet().locked = false;
	// The lock was lifted directly in the server's state, so the client asks for the list before
	// the pet is chosen again.
	the<PetController>().pets.ask();
	client.pass(0.5);
	client.tap("pet");
	client.pass(0.5);
	client.tap("选 择");
	client.pass(0.5);
	client.tap("btn_decompose");
	client.pass(0.5);
	client.tap("btn_sure");
	client.pass(0.7);
	client.savePicture("reborn");
	client.pass(2);
	EXPECT_EQ(pet().level, 1);
	EXPECT_EQ(pet().awakening, 0);
	EXPECT_EQ(pet().skills.size(), 1u);
	// Ten steps of the first star and one of the second.
	EXPECT_EQ(countOf(player, 2001), 10 * Config::Awaken[1].bells + Config::Awaken[2].bells);
	EXPECT_EQ(countOf(player, 391'016), 21) << "eggs for the pets of two stars";
	client.savePicture("after");
}

TEST(PetReborn, ALateAnswerIsAboutItsOwnPet) {
	GameClient client;
	client.enterReady([](localserver::Player& role) {
		for (int type : {600'006, 600'009}) {
			auto& raised = addPet(role, type);
			raised.star = 7;
			raised.level = 20;
		}
	});
	client.pass(1);
	the<Features>().open("petReborn");
	client.pass(0.5);
	auto choose = [&](float row) {
		client.tap("pet");
		client.pass(0.5);
		// Both pets can be chosen here, so the row is tapped by its height on the screen instead
		// of by the button's text.
		client.tap(engine::Vec2{533, row});
		client.pass(0.5);
		client.tap("btn_decompose");
		client.pass(0.5);
	};
	choose(872);
	client.server().faults().delay(59504, 3, 1);
	client.tap("btn_sure");
	client.pass(0.5);
	// About 2 pass between the first confirmation and the second question (0.5, then three times
	// 0.5), less than the delay of 3. The late answer therefore arrives during the next wait, with
	// the second question open.
	choose(699);
	client.pass(4);
	EXPECT_TRUE(client.shows("将回到1级")) << "the second pet's question";
	client.tap("btn_sure");
	client.waitForText("重生：等级和觉醒归零");
}
