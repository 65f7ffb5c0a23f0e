#include "localserver/social/people/People.h"
#include "config/Elves.h"
#include "config/Goods.h"
#include "engine/files/Files.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/guardian/Guardians.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/start/login/roleName.h"
#include "localserver/trainer/role/attributes.h"

#include <gtest/gtest.h>
#include <set>

using namespace localserver;

TEST(People, InventedPlayersOwnWhatTheirLevelCan) {
	engine::Singletons program;
	engine::the<engine::Files>().setSearchPaths({"src"});
	Records records, others;
	records.add("amu", "阿木");
	People people(records), again(others);
	auto all = people.all(), same = again.all();
	ASSERT_EQ(all.size(), same.size() + 1);
	EXPECT_EQ(all[0], &records.players[0]);
	EXPECT_EQ(people.find(all.back()->id), all.back());

	std::set<std::string> names;
	std::set<int> ids;
	for (size_t i = 1; i < all.size(); ++i) {
		Player& player = *all[i];
		SCOPED_TRACE(fmt::format("{} level {}", player.name, player.level));
		EXPECT_EQ(checkRoleName(player.name, again), Creation::NameTaken) << "sound, the same in every run, and taken";
		names.insert(player.name);
		ids.insert(player.id);
		EXPECT_GT(attributesOf(player).power, attributesOf(records.players[0]).power);

		const auto& pets = player.state<PetState>().pets;
		ASSERT_FALSE(pets.empty());
		EXPECT_EQ(pets[0].type, same[i - 1]->state<PetState>().pets[0].type);
		std::set<int> fighting;
		for (const auto& pet : pets) {
			EXPECT_TRUE(mirevale::Config::Elves.find(pet.type));
			EXPECT_TRUE(pet.level >= 1 && pet.level <= player.level);
			EXPECT_TRUE(pet.position == 0 || fighting.insert(pet.position).second);
		}
		std::set<std::tuple<Place, int, int>> slots;
		for (const auto& item : player.state<BagState>().items) {
			const auto& row = mirevale::Config::Goods[item.type];
			EXPECT_LE(row.lv, player.level);
			EXPECT_TRUE(slots.insert({item.place, item.pet, row.subtype}).second);
		}
		// Each pet wears all that there is, and in time the trainer too.
		const size_t own = std::min<size_t>(6, static_cast<size_t>(player.level) / 15);
		EXPECT_GE(slots.size(), own + (player.level >= 5 ? 6 * fighting.size() : 0));
		EXPECT_EQ(player.state<GuardianState>().guardians.empty(), player.level < 40);
	}
	EXPECT_EQ(names.size(), same.size());
	EXPECT_EQ(ids.size(), same.size());
	EXPECT_EQ(records.write().find(all[1]->name), std::string::npos) << "they aren't kept";
	EXPECT_EQ(records.players[0].state<PetState>().pets.size(), 0u) << "who is new owns no more than it was given";
}
