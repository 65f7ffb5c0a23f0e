/*
 * Compares the loaded tables and the values worked out from them with known numbers: experience of
 * pets, VIP perks in both editions, bands of equipment levels, growth of equipment, and the merge
 * of an item extension. Each test starts with singletons of its own, which matters because some of
 * them change the edition, the VIP level or the search paths.
 */
#include "config/ElvesExp.h"
#include "config/Equipment.h"
#include "config/Goods.h"
#include "config/Vip.h"
#include "core/Edition.h"
#include "engine/files/Files.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <numeric>

using namespace mirevale;
using namespace mirevale::Config;
using engine::the;
namespace fs = std::filesystem;

namespace {

struct NumbersTest : testing::Test {
	engine::Singletons program;
	NumbersTest() { the<engine::Files>().setSearchPaths({"src"}); }
};

TEST_F(NumbersTest, PetExperienceRisesToItsCapAndItsSumPasses32Bits) {
	ASSERT_EQ(ElvesExp.size(), 400u);
	const std::pair<int, int64_t> given[] = {{1, 8},
	                                         {5, 16},
	                                         {20, 1073},
	                                         {50, 105727},
	                                         {150, 41723371},
	                                         {300, 2140752909},
	                                         {301, 2172864202},
	                                         {346, 4246239473},
	                                         {347, 4294967295},
	                                         {400, 4294967295}};
	for (auto [level, exp] : given) EXPECT_EQ(ElvesExp[level].exp, exp) << level;
	// Strict growth ends at 347, where the cap of 4294967295 is reached, the largest unsigned
	// 32-bit number.
	for (int level = 2; level <= 347; ++level) EXPECT_GT(ElvesExp[level].exp, ElvesExp[level - 1].exp) << level;
	// The start value sets the type of the sum; a plain 0 would add up in int, too small for more
	// than 400 billion.
	int64_t sum = std::accumulate(ElvesExp.begin(), ElvesExp.end(), int64_t{0},
	                              [](int64_t all, auto& row) { return all + row.exp; });
	EXPECT_GT(sum, int64_t{400} * 1000 * 1000 * 1000);
}

TEST_F(NumbersTest, VipFollowsTheEdition) {
	EXPECT_EQ(Vip[4].golds, 600);
	EXPECT_EQ(vipValue(15, Perk::QuickFights), 7);
	EXPECT_EQ(vipValue(15, Perk::ContestTries), 20);
	// Nobody loses with a level what the one before has brought.
	EXPECT_EQ(vipValue(3, Perk::QuickFights), vipValue(2, Perk::QuickFights));
	EXPECT_EQ(vipValue(9, Perk::FreeStrikes), 3);
	EXPECT_EQ(vipFor(Perk::BossSweeps), 1);
	engine::Singletons other;
	the<engine::Files>().setSearchPaths({"src"});
	the<Edition>().MIREVALE_IS_SPECIAL = 1;
	EXPECT_EQ(Vip[4].golds, 1000);
	EXPECT_EQ(vipValue(15, Perk::QuickFights), 20);
	EXPECT_EQ(Vip_MAX(), 15);
	// The maximum follows the level set here: 4 after level 3, and still 15 at level 15.
	setVipLevel(3);
	EXPECT_EQ(Vip_MAX(), 4);
	setVipLevel(15);
	EXPECT_EQ(Vip_MAX(), 15);
}

TEST_F(NumbersTest, BandsOfEquipmentLevelsHaveNoGapsAndEndWhereTheyShould) {
	int next = 1;
	for (const auto& band : GoodsWashNeed) {
		// A band has to start right after the one before: if one ends at 10, the next starts at
		// 11. Gaps and overlaps both fail.
		EXPECT_EQ(band.min_lv, next);
		next = band.max_lv + 1;
	}
	EXPECT_EQ(next, 501);
	EXPECT_EQ(GodEquipProp[15].experience(499), 3796);
	EXPECT_EQ(GodEquipProp[15].experience(500), 0);
	EXPECT_EQ(GodEquipProp[1].experience(1), 1);
}

TEST_F(NumbersTest, EquipmentGrowsWithLevelAndQuality) {
	for (int slot = 1; slot <= 6; ++slot) {
		for (int tier = 2; tier <= 21; ++tier) {
			auto sum = [](int id) {
				int all = 0;
				for (const auto& [name, member] : goodsAttributes) all += Goods[id].*member;
				return all;
			};
			// Slot 1 and tier 2 give 100102, compared with the tier below, 100101, and the next
			// quality, 110102.
			int id = 100000 + slot * 100 + tier;
			EXPECT_GT(sum(id), sum(id - 1)) << id;
			EXPECT_GT(sum(id + 10000), sum(id)) << id;
		}
	}
}

TEST_F(NumbersTest, AnUpdatesExtensionReplacesSoundItemsOnly) {
	fs::path folder = fs::path(testing::TempDir()) / "extension_test";
	// What an earlier run left there could be merged by the first call, which must change nothing.
	fs::remove_all(folder);
	the<engine::Files>().setWritableFolder(folder);
	std::string name = Goods[1001].goods_name;
	size_t before = Goods.size();
	mergeGoodsExtension();
	EXPECT_EQ(Goods.size(), before) << "without an update";

	fs::path source = folder / "oldupdatetmp/temp/src";
	fs::create_directories(source / "config");
	ASSERT_TRUE(engine::Files::writeSafely(source / "config/config_goods_ex.json", R"({"Goods": {
		"columns": ["goods_type", "goods_name", "color"],
		"rows": [[1000, "new name", 5], [1001, 7, 1], [1002, "colour out of range", 99], [999001, "new item"]]}})"));
	// The update's folder comes first, then src for the rest. The number as a name in 1001 and
	// colour 99 in 1002 are refused, so those keep their old values, 1000 is replaced and 999001
	// is the one row more.
	the<engine::Files>().setSearchPaths({source.string(), "src"});
	mergeGoodsExtension();
	EXPECT_EQ(Goods[1000].goods_name, "new name");
	EXPECT_EQ(Goods[999001].goods_name, "new item");
	EXPECT_EQ(Goods[1001].goods_name, name);
	EXPECT_EQ(Goods[1002].color, 3);
	EXPECT_EQ(Goods.size(), before + 1);
}

} // namespace
