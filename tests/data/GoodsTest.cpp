/*
 * Checks the rules for items: the power and the main attribute worked out from properties,
 * inscription levels read from ids, gifts, sorting and filtering of equipment, and the bag. The
 * bag part plays through a sequence in which BagModel takes whole lists per location and NewItems
 * compares its contents at each look, so the order of put, look and markSeen decides what counts
 * as new.
 */
#include "config/Gift.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "modules/items/bag/filters.h"
#include "player/GoodsUtils.h"
#include "player/NewItems.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::bag;

namespace {

struct GoodsTest : testing::Test {
	GoodsTest() { engine::the<engine::Files>().setSearchPaths({"src"}); }
	// Members are made before the constructor's body runs, so the search path is set on the
	// singletons of this test.
	engine::Singletons program;
};

GoodsVo item(int id, int num = 1) {
	GoodsVo vo;
	vo.key = {id, 1, 1};
	vo.num = num;
	return vo;
}

} // namespace

TEST_F(GoodsTest, PowerFollowsFromAttributes) {
	Config::GoodsRow row;
	row.goods_type = 999'001;
	row.att = 100;
	row.def = 50;
	Config::Goods.loaded().put(row);
	EXPECT_EQ(GoodsUtils::getBaseGoodsMainPropStr(999'001), "攻击 +100");
	// Strength weighs nothing, and neither does a property that doesn't exist.
	EXPECT_EQ(GoodsUtils::getFightNumByPro({{GoodsVo::Wash, {{7, 10}, {1, 50}, {99, 1000}, {-1, 1000}}}}), 42);
	// The same ten points of property 7 that make 42 under Wash add nothing under Main.
	EXPECT_EQ(GoodsUtils::getFightNumByPro({{GoodsVo::Main, {{7, 10}}}}), 0);
}

TEST_F(GoodsTest, InscriptionsAreToldByTheirId) {
	constexpr std::pair<int, int> cases[] = {{531102, 1}, {555106, 5}, {536102, 0},
	                                         {531107, 0}, {561101, 0}, {1005, 0}};
	// Having no inscription is written as level 0 in the cases.
	for (auto [type, level] : cases) EXPECT_EQ(GoodsUtils::isInscription(type).value_or(0), level) << type;
}

TEST_F(GoodsTest, GiftsHoldOnlyWhatTheirTrainerCanWear) {
	for (const auto& gift : Config::Gift)
		for (const auto& thing : gift.goods)
			if (const auto* row = Config::Goods.find(thing.type_id); row && row->type == GoodsUtils::EQUIP)
				EXPECT_TRUE(row->career == 0 || row->career == thing.job) << gift.name << ": " << row->goods_name;
}

TEST_F(GoodsTest, GodEquipmentComesFirstAndHasAFilterOfItsOwn) {
	auto plain = item(1), god = item(2), best = item(3), other = item(4);
	for (auto* each : {&plain, &god, &best}) each->type = GoodsUtils::EQUIP;
	plain.color = best.color = 4;
	god.color = 2;
	god.god_equip = best.god_equip = 1;
	std::vector<GoodsVo> items{plain, god, best};
	GoodsUtils::sortEquip(items);
	// The ids are read as one number: 3, 2, 1 gives 321. God item 2 with colour 2 stands before
	// plain item 1 with colour 4.
	EXPECT_EQ(items[0].key.id * 100 + items[1].key.id * 10 + items[2].key.id, 321);
	constexpr int orange = 11, gods = 12;
	EXPECT_TRUE(passes(plain, orange));
	EXPECT_FALSE(passes(best, orange));
	EXPECT_TRUE(passes(best, gods));
	EXPECT_FALSE(passes(other, everyEquip));
}

TEST_F(GoodsTest, AnItemIsAtOnePlaceAndNewOnlyOnce) {
	BagModel model;
	NewItems news;
	// Item 2 comes twice in one list, yet takes one place because both entries have the same key.
	model.put(LOCATION_BAG, {item(1), item(2, 5), item(2, 9)});
	model.put(LOCATION_SPRITE, {item(3)});
	news.look(model);
	EXPECT_EQ(model.bag().size(), 2u);
	EXPECT_FALSE(news.contains(item(1)));

	model.put(LOCATION_BAG, {item(1), item(2, 6), item(3), item(4)});
	news.look(model);
	EXPECT_TRUE(model.at(LOCATION_SPRITE).empty());
	std::string fresh;
	for (const auto& each : model.bag())
		if (news.contains(each)) fresh += std::to_string(each.key.id);
	EXPECT_EQ(fresh, "24") << "more of one, and another one; what a pet took off isn't new";
	news.markSeen();
	model.put(LOCATION_BAG, {item(1), item(2, 6), item(4)});
	news.look(model);
	EXPECT_FALSE(news.contains(item(4)));
	EXPECT_EQ(model.find({3, 1, 1}), nullptr);

	// One of a merged server may have the same number.
	auto namesake = item(1, 7);
	namesake.key.server = 2;
	model.put(LOCATION_SPRITE, {namesake});
	EXPECT_EQ(model.find({1, 1, 1})->num, 1);
	model.remove({{1, 1, 1}});
	EXPECT_EQ(model.find({1, 2, 1})->num, 7);
}
