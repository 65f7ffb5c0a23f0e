/*
 * Follows the ids that one table stores to the table that should hold them, and the icons to the
 * rules that paint them. need and needPicture don't stop at a gap but add it to missing, and the
 * fixture's destructor then demands that the list is empty. A single run thus names the gaps of a
 * test together, with who refers to what.
 */
#include "config/All.h"
#include "config/Awaken.h"
#include "config/Buff.h"
#include "config/Elves.h"
#include "config/ElvesForm.h"
#include "config/Equipment.h"
#include "config/FightSkill.h"
#include "config/GMGoods.h"
#include "config/Gift.h"
#include "config/Goods.h"
#include "config/Guardian.h"
#include "config/Hell.h"
#include "config/Mon.h"
#include "config/Scene.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "engine/files/Files.h"
#include "painting/PictureRules.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::Config;
using engine::the;

namespace {

/// Collects the ids that a table names and another doesn't have.
class ReferencesTest : public testing::Test {
protected:
	ReferencesTest() { the<engine::Files>().setSearchPaths({"src"}); }
	// Runs after the test's body, while missing still exists, and counts towards the same test.
	~ReferencesTest() override { EXPECT_EQ(missing, std::vector<std::string>{}); }

	void need(const auto& table, int id, const std::string& who) {
		// Asked with find, since indexing an unknown id would give a placeholder row and look like
		// a hit.
		if (!table.find(id)) missing.push_back(fmt::format("{} names {}", who, id));
	}
	void needPicture(const std::string& path, const std::string& who) {
		if (!the<PictureRules>().find(path)) missing.push_back(fmt::format("{} has no picture {}", who, path));
	}

	engine::Singletons program;
	std::vector<std::string> missing;
};

TEST_F(ReferencesTest, ItemsThatOtherTablesName) {
	for (const auto& gift : Gift) {
		EXPECT_FALSE(gift.goods.empty()) << gift.id;
		for (const auto& thing : gift.goods) need(Goods, thing.type_id, "gift " + gift.name);
	}
	for (const auto& thing : GMGoods) need(Goods, thing.type_id, "the development list");
	for (const auto& tier : GodGoods) {
		for (const auto& piece : tier.pieces) {
			need(Goods, piece.type_id, "the god forge");
			EXPECT_EQ(Goods[piece.type_id].lv, tier.level);
		}
	}
	// Tier 400 must exist in both tables; the loop above would not notice its absence.
	EXPECT_TRUE(GodGoodsCost.find(400) && GodGoods.find(400));
	for (const auto& star : Awaken) {
		// Materials that are pets are counted here but not looked up, as their ids don't belong to
		// Goods.
		EXPECT_EQ(star.materials.size(), 4u);
		for (const auto& material : star.materials)
			if (!material.isPet()) need(Goods, material.type_id, "awakening");
	}
	for (const auto& row : AwakenTalent) need(Talent, row.talent, "awakening");
	// A skill's item has the skill's id plus 500000, so skill 1101 needs item 501101.
	for (const auto& skill : Skill) need(Goods, 500000 + skill.id, "skill " + skill.name);
	// Here the distance is 10000: guardian 910001 needs item 920001.
	for (const auto& guardian : Guardian) need(Goods, guardian.id + 10000, guardian.name);
}

TEST_F(ReferencesTest, FightersSkillsAndMaps) {
	for (const auto& pet : Elves) need(Talent, pet.fate_talent_id, pet.name);
	for (const auto& form : ElvesForm)
		for (const auto& goods : form.goods) need(Goods, goods.type_id, "a form of pets");
	for (const auto& guardian : Guardian) need(Skill, guardian.skill, guardian.name);
	for (const auto& skill : Skill) {
		// 0 stands for no effect and no buff, so it is not looked up.
		if (skill.eff_skill) need(Fight_skill, skill.eff_skill, skill.name);
		if (skill.buff) need(Buff, skill.buff, skill.name);
	}
	for (const auto& monster : Mon) need(Elves, monster.icon, monster.name);
	for (const auto& map : Scene) {
		// Places count from 1: a map with three wild creatures is asked for monsters 1, 2 and 3.
		for (size_t place = 1; place <= map.wild.size(); ++place)
			need(Mon, map.monster(static_cast<int>(place)), map.name);
		need(Mon, map.bossMonster(), map.name);
	}
	for (int floor = 1; floor <= static_cast<int>(Hell.size()); ++floor)
		need(Mon, HellRow::monster(floor), "the tower");
	for (const auto& place : TalentTree) {
		if (!place.front) continue;
		need(Talent, TalentTreeRow::talent(place.page, place.front, 1), place.name);
		// Place 6 may follow place 5 or place 2, but not place 3.
		EXPECT_TRUE(place.front == place.pos - 1 || place.front == place.pos - 4) << place.name << " can't be linked";
	}
}

TEST_F(ReferencesTest, EveryItemHasAPicture) {
	for (const auto& item : Goods) {
		bool creature =
		    item.type == 10 || (item.type == 6 && item.subtype == 43) || (item.type == 8 && item.subtype == 60);
		// The skill folder is decided first: type 2 with subtype 7 goes there, type 6 with subtype
		// 43 to the pet folder, and ordinary items to the general one.
		const char* folder = item.type == 2 && item.subtype == 7 ? "icon/skill/"
		                     : creature                          ? "icon/goods/pet/"
		                                                         : "icon/goods/";
		needPicture(folder + std::to_string(item.icon_id) + ".png", item.goods_name);
	}
	for (const auto& pet : Elves) needPicture(fmt::format("icon/head/pet/{}.png", pet.icon), pet.name);
	for (const auto& guardian : Guardian) needPicture(fmt::format("icon/head/kami/{}.png", guardian.id), guardian.name);
	for (const auto& talent : Talent) needPicture(fmt::format("icon/goods/{}.png", talent.icon), talent.name);
}

/// Items that the code of features asks for by number.
TEST_F(ReferencesTest, ItemsThatFeaturesName) {
	// These ids are kept by hand: a number newly used in a feature has to be added here to be
	// covered.
	for (int id : {888,    1000,   1001,   1002,   1003,   1004,   1011,   1022,   1030,   1031,   1032,
	               3001,   3002,   3003,   10001,  10004,  10100,  10102,  10103,  10104,  10201,  10202,
	               10203,  10301,  10302,  10303,  21001,  21002,  21003,  24001,  24002,  24003,  24004,
	               61001,  61002,  61003,  63001,  64001,  67001,  80000,  80001,  80002,  80003,  80004,
	               240001, 260701, 300002, 330016, 330038, 330093, 330188, 330275, 330266, 330271, 391004,
	               391006, 391011, 391012, 391015, 391021, 391031, 391045, 930001, 930005, 940001, 940003})
		need(Goods, id, "a feature");
	// The loop starts at 1006 because each crystal is compared with the one before, from 1005 on.
	for (int crystal = 1006; crystal <= 1010; ++crystal) EXPECT_GT(Goods[crystal].effect, Goods[crystal - 1].effect);
}

} // namespace
