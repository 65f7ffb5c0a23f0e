#include "localserver/pets/troop/Troop.h"
#include "engine/scene/Label.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "player/PetController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr int plain = 600'003, divine = 600'075;

localserver::Pet& grown(localserver::Player& role, int type, int position = 0) {
	auto& pet = addPet(role, type, position);
	pet.star = 7;
	pet.level = 90;
	return pet;
}

} // namespace

TEST(Troop, RestingPetsStrengthenTheTeam) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 125;
		grown(role, plain);
		grown(role, plain).level = 80;
		grown(role, divine).level = 70;
		addPet(role, 600'007).star = 6;
		give(role, 1006, 500);
	});
	auto& pets = player.state<localserver::PetState>().pets;
	const int before = powerOf(player, pets.front());
	the<Features>().open("troop");
	client.pass(0.5);
	client.savePicture("empty");
	client.tap("slot4");
	client.waitForText("玩家等级130级开放");

	// Who is on its way into one slot isn't offered for the next.
	client.server().faults().delay(64400, 1.5, 1);
	for (const char* slot : {"slot1", "slot2"}) {
		client.tap(slot);
		client.pass(0.5);
		client.savePicture("choice");
		client.tap("选 择");
		client.waitForText("精灵总战力");
		client.pass(0.5);
	}
	// The third is of a family that already stands there.
	client.tap("slot3");
	client.waitForText("暂无宠物");
	client.tap("backBtn");
	client.pass(2);
	client.savePicture("two");
	EXPECT_GT(powerOf(player, pets.front()), before);

	// Both reach the first level that counts, which strengthens the team again.
	client.tap("援军等级");
	client.pass(0.5);
	const int without = powerOf(player, pets.front());
	for (int fed : {1, 2}) {
		client.tap("0/10");
		client.pass(0.5);
		// One of the smallest crystals is enough for many of the first levels, and the screen says so.
		const auto promised = std::dynamic_pointer_cast<Label>(client.find("levelNext"))->text();
		client.tap("升 10 级");
		client.pass(0.3);
		client.savePicture(fmt::format("fed {}", fed));
		client.pass(1);
		EXPECT_EQ(promised, std::to_string(player.state<localserver::TroopState>().at(fed).level));
		client.tap("backBtn");
		client.pass(0.5);
	}
	client.savePicture("levels");
	const int both = powerOf(player, pets.front());
	EXPECT_GT(both, without);

	// Who joins later begins where they are, and doesn't cost the team what they have reached.
	grown(player, 600'012);
	the<PetController>().pets.ask();
	client.tap("backBtn");
	client.pass(0.5);
	client.tap("slot3");
	client.pass(0.5);
	client.tap("选 择");
	client.waitForText("精灵总战力");
	EXPECT_GT(powerOf(player, pets.front()), both);
}

/// A server may leave out the slots that nobody has fed yet.
TEST(Troop, ASlotThatIsNotToldCanBeRaised) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 125;
		grown(role, plain).troop = 1;
		give(role, 1006, 50);
	});
	client.server().game().answer(64401, [](localserver::Player&, MessageReader&, MessageWriter& out) {
		for (int tier : {0, 10}) {
			out.write<"h">(tier);
			for (int i = 0; i < 10; ++i) out.write<"i">(tier);
		}
		out.write<"h">(0);
	});
	the<Features>().open("troop");
	client.pass(0.5);
	client.tap("援军等级");
	client.pass(0.5);
	client.tap("0/10");
	client.pass(0.5);
	client.tap("升 1 级");
	client.waitFor([&] { return player.state<localserver::TroopState>().at(1).level > 0; }, "a level");
}
