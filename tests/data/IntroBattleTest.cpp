/*
 * Recalculates the scripted intro battle and compares it with the numbers written in
 * login_fight_lang. One test matches the fighters with the creature and monster tables. The other
 * loads both teams into fighters, then walks through the actions in order: it handles a new round,
 * checks the actor, and lets follow apply the blows to the actor and then to each target. fighters
 * holds the values after the last step, so a check depends on the steps before it.
 */
#include "config/Buff.h"
#include "config/Elves.h"
#include "config/Mon.h"
#include "config/Skill.h"
#include "modules/start/login/loginFight/login_fight_lang.h"

#include "engine/files/Files.h"

#include <gtest/gtest.h>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

using namespace mirevale;
using nlohmann::json;

namespace {

/// Follows the intro battle blow by blow.
class IntroBattleTest : public testing::Test {
protected:
	IntroBattleTest() { engine::the<engine::Files>().setSearchPaths({"src"}); }

	/// One fighter's values after an action follow from those before it.
	void follow(const json& row, bool acts) {
		const json& data = row.at("data");
		int hp = fighters.at(data.at("id")).at("hp"), after = data.at("hp");
		for (const auto& [kind, entries] : row.at("hurt").items()) {
			// Kinds 1, 3 and 4 add to the health, others take from it whatever their sign: 1000
			// with 50 of kind 0 and 20 of kind 1 must end at 970.
			bool gain = kind == "1" || kind == "3" || kind == "4";
			for (const json& entry : entries) {
				EXPECT_EQ(std::to_string(entry.at("type").get<int>()), kind);
				int amount = entry.at("hurt");
				EXPECT_EQ(amount < 0, acts && kind == "2") << "is shown as it stands";
				hp += gain ? amount : -std::abs(amount);
			}
		}
		EXPECT_EQ(after, hp);
		EXPECT_TRUE(after >= 0 && after <= data.at("hp_max"));
		for (const json& buff : row.at("buff")) EXPECT_TRUE(Config::Buff.find(buff.at("id")) && buff.at("round") > 0);
		// A fallen fighter may carry 11, which brings it back at the next round, or 0, which
		// leaves it down; a standing one must carry 0.
		EXPECT_EQ(data.at("relife"), after == 0 && data.at("relife") != 0 ? 11 : 0);
		// The old health was needed above, so the new values are merged in last.
		fighters[data.at("id")].update(data);
	}

	engine::Singletons program;
	std::map<int, json> fighters;
};

TEST_F(IntroBattleTest, TheTeamsAreCreaturesOfTheGame) {
	for (const json& pet : login::login_fight_lang.record("attackers")) {
		const auto& species = Config::Elves[pet.at("mid")];
		EXPECT_EQ(pet.at("name"), species.name);
		EXPECT_EQ(pet.at("pet_type"), species.fate_type) << species.name;
		EXPECT_EQ(pet.at("pet_att_type"), species.hurt_type) << species.name;
	}
	for (const json& enemy : login::login_fight_lang.record("defenders")) {
		const auto& monster = Config::Mon[enemy.at("mid")];
		EXPECT_EQ(enemy.at("name"), monster.name);
		EXPECT_EQ(enemy.at("pet_type"), monster.race) << monster.name;
		EXPECT_EQ(enemy.at("pet_att_type"), monster.hurt_type) << monster.name;
	}
}

TEST_F(IntroBattleTest, EveryBlowAddsUpAndThePlayersSideWins) {
	for (const char* side : {"attackers", "defenders"})
		for (const json& fighter : login::login_fight_lang.record(side)) fighters[fighter.at("id")] = fighter;
	// An id used twice would overwrite a fighter and leave fewer than twelve.
	ASSERT_EQ(fighters.size(), 12u);

	int round = 0;
	std::set<int> acted, elements;
	bool combo = false, counter = false, revival = false;
	for (const json& action : login::login_fight_lang.record("content")) {
		const json& actor = action.at("data");
		int id = actor.at("id"), skill = actor.at("skill_id");
		SCOPED_TRACE(actor.dump());
		if (actor.at("round") != round) {
			EXPECT_EQ(actor.at("round"), ++round);
			acted.clear();
			// Revival comes before the checks of the action, so a fighter brought back can act or
			// be hit in this round.
			for (auto& [who, fighter] : fighters)
				if (fighter.value("relife", 0)) {
					fighter.update({{"hp", 60'000}, {"mp", 90}, {"relife", 0}});
					revival = true;
				}
		}
		EXPECT_TRUE(acted.insert(id).second) << "acts twice in a round";
		EXPECT_GT(fighters.at(id).at("hp"), 0) << "acts after its fall";
		// Read before follow overwrites it with the value after the action.
		int mp = fighters.at(id).at("mp");
		if (skill) {
			ASSERT_TRUE(Config::Skill.find(skill));
			EXPECT_EQ(actor.at("mp"), mp - Config::Skill[skill].mp);
			elements.insert(Config::Skill[skill].element());
		} else {
			EXPECT_GE(actor.at("mp"), mp);
		}
		EXPECT_GE(actor.at("mp"), 0);

		follow(action, true);
		for (const json& target : action.at("def")) {
			SCOPED_TRACE(target.dump());
			EXPECT_GT(fighters.at(target.at("data").at("id")).at("hp"), 0) << "is hit after its fall";
			follow(target, false);
			counter |= target.at("data").at("state") == 5;
		}
		if (actor.at("is_double") == 1) {
			combo = true;
			EXPECT_GT(action.at("def").at(0).at("hurt").at("0").size(), 1u);
		}
	}
	for (int id = 11; id <= 16; ++id) EXPECT_EQ(fighters.at(id).at("hp"), 0) << id;
	EXPECT_EQ(elements, (std::set<int>{1, 2, 3, 4, 5}));
	EXPECT_TRUE(combo && counter && revival);
}

} // namespace
