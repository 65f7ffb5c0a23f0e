#include "common/Message.h"
#include "localserver/bag/Bag.h"
#include "localserver/pets/Pets.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetUtils.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::pet;

namespace {

PetController& pets() { return PetController::getInstance(); }

std::vector<int> ids(const std::vector<PetVo>& list) {
	std::vector<int> result;
	for (const auto& pet : list) result.push_back(pet.pet_id);
	return result;
}

} // namespace

TEST(Pets, TheRosterKnowsWhoFightsAndWhatTheyAreWorth) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 50;
		addPet(role, 600'007, 2).star = 5;
		addPet(role, 600'012).troop = 4;
		auto& resting = addPet(role, 600'015);
		resting.evolution = 5;
		resting.runes = {{1, 400'505}};
	});
	const auto& model = pets().model;
	client.waitFor([&] { return model.pet_list.size() == 4; }, "the pets");
	EXPECT_EQ(ids(model.pet_fight_list), (std::vector{1, 2}));
	EXPECT_EQ(ids(model.pet_unfight_list), (std::vector{4}));
	ASSERT_TRUE(pets().getTroopByPos(4));

	const auto& resting = *model.find(4);
	EXPECT_EQ(resting.title(), resting.pet_name + "+5");
	EXPECT_EQ(resting.other_gift.size(), 5u);
	EXPECT_GT(resting.stone_prop.at(PetUtils::Attack), 0);
	EXPECT_EQ(resting.base_prop.at(PetUtils::Attack),
	          resting.prop(PetUtils::Attack) - resting.stone_prop.at(PetUtils::Attack));

	// The first two change places; whoever isn't named rests. What was refused changes nothing.
	int power = model.pet_fight_list[0].fight_num;
	std::vector<Placing> swapped = {{model.find(1), 2}, {model.find(2), 1}, {model.find(4), 6}};
	pets().request50002(swapped);
	client.waitFor([&] { return model.pet_fight_list.size() == 3; }, "the new formation");
	EXPECT_EQ(ids(model.pet_fight_list), (std::vector{2, 1, 4}));
	EXPECT_GT(power, 0);
	client.waitForText("精灵总战力：+");
	pets().request50002({{model.find(1), 3}, {model.find(2), 3}});
	client.waitForText("失败");
	EXPECT_EQ(player.state<localserver::PetState>().at(6)->id, 4);
}
