#include "config/Equipment.h"
#include "config/Goods.h"
#include "core/GameNet.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/equip/worth.h"
#include "localserver/items/furnace/Furnace.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/items/equip/EquipGodEatView.h"
#include "modules/items/equip/EquipGodPassView.h"
#include "modules/items/equip/EquipStrengthView.h"
#include "modules/items/equip/EquipWashView.h"
#include "modules/items/equip/RefineView.h"
#include "modules/items/furnace/EquipFireView.h"
#include "modules/items/furnace/EquipSpecialBuildView.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Alert.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// A rich player with one fine weapon for pets.
class EquipTest : public testing::Test {
protected:
	EquipTest() {
		client.enterReady([&](localserver::Player& fresh) {
			fresh.level = 100;
			fresh.coins = 5'000'000;
			for (const auto& row : Config::Goods)
				if (row.type == 1 && !row.fashion && row.color == 3 && row.subtype == 1 && row.lv == 80)
					type = row.goods_type;
			localserver::put(fresh, type);
			localserver::put(fresh, 61001, 5);
			localserver::put(fresh, 61002, 10);
			localserver::put(fresh, 61004, 200);
			player = &fresh;
		});
		client.pass(1);
	}
	GoodsVo piece() {
		for (const auto& item : owned().bag())
			if (item.type_id == type) return item;
		return {};
	}
	localserver::Gear& gear() { return localserver::findItem(*player, piece().key)->gear; }

	GameClient client;
	int type = 0;
	localserver::Player* player = nullptr;
};

} // namespace

TEST_F(EquipTest, StrengtheningTakesWhatItSaysUntilTheStonesRunOut) {
	open<equip::EquipStrengthView>(piece());
	client.waitForText("需要强化精华：1(当前拥有：15)");
	int power = piece().fight_num;
	client.savePicture("strengthen");
	for (int left : {14, 13, 12, 11}) {
		client.tap("strengthBtn");
		client.pass(0.5);
		EXPECT_TRUE(client.shows(fmt::format("(当前拥有：{})", left)));
	}
	EXPECT_EQ(gear().strength, 4);
	client.waitForText("需要强化精华：2(当前拥有：11)");
	EXPECT_GT(piece().fight_num, power);

	gear().strength = 50;
	client.tap("strengthBtn");
	client.waitForText("强化精华不足");
	EXPECT_EQ(gear().strength, 50);
	client.savePicture("too few stones");

	gear().strength = 100;
	open<equip::EquipStrengthView>(piece());
	client.waitForText("已强化到最高等级");
	client.savePicture("strongest");
}

TEST_F(EquipTest, AWashKeepsItsLockedLinesAndCountsOnlyWhenKept) {
	open<equip::EquipWashView>(piece());
	client.pass(0.3);
	client.tap("单次洗练");
	client.tap("washBtn");
	client.pass(0.5);
	client.savePicture("first wash");
	EXPECT_TRUE(gear().wash.empty());
	client.tap("keepBtn");
	client.pass(0.5);
	if (client.shows("确认替换吗")) client.answer("确认替换吗");
	client.pass(0.5);
	auto kept = gear().wash;
	ASSERT_EQ(kept.size(), 4u);
	EXPECT_EQ(piece().prop_array[GoodsVo::Wash].size(), 4u) << "whoever shows it next knows what it holds";

	// Lock the first line and wash again, five times at once.
	client.tap("取 消");
	client.tap("五次洗练");
	client.pass(0.3);
	auto present = client.find("present");
	client.tap(*present->search([](const Node& node) { return dynamic_cast<const CheckBox*>(&node); }));
	client.tap("洗练五次");
	client.pass(0.5);
	client.savePicture("five washes");
	EXPECT_EQ(piece().num, 1);
	client.tap(*client.find("result3")->find("keepBtn"));
	client.pass(0.5);
	if (client.shows("确认替换吗")) client.answer("确认替换吗");
	client.pass(0.5);
	EXPECT_EQ(gear().wash.size(), 4u);
	EXPECT_EQ(gear().wash[0].property, kept[0].property);
	EXPECT_EQ(gear().wash[0].value, kept[0].value);
	EXPECT_NE(gear().wash[1].value, kept[1].value);

	while (client.shows("洗练五次")) {
		client.tap("backBtn");
		client.pass(0.5);
		if (client.shows("确认关闭吗")) client.answer("确认关闭吗");
		client.pass(0.5);
	}
	EXPECT_FALSE(client.shows("单次洗练")) << "the way back leads to where washing was opened from";
}

TEST_F(EquipTest, NoWashIsKeptOrLostUnseen) {
	open<equip::EquipWashView>(piece());
	client.pass(0.3);
	client.tap("单次洗练");
	client.tap("washBtn");
	client.pass(0.5);
	const auto better = [&] { return client.find("up") && client.find("up")->visible(); };
	ASSERT_TRUE(better());
	// The next result is on its way, and refused ones leave the shown one to be kept.
	client.tap("washBtn");
	client.answer("确认再次洗炼吗");
	client.tap("keepBtn");
	client.pass(1);
	EXPECT_TRUE(gear().wash.empty());
	while (!better()) {
		client.tap("washBtn");
		client.pass(0.5);
	}
	client.server().faults().refuse(16030, 2, 1);
	client.tap("washBtn");
	client.answer("确认再次洗炼吗");
	client.pass(0.5);
	client.tap("取 消");
	client.tap("五次洗练");
	client.answer("有更高的评分属性没有替换", "取 消");
	client.tap("单次洗练");
	client.tap("keepBtn");
	client.pass(0.5);
	EXPECT_EQ(gear().wash.size(), 4u);
}

TEST_F(EquipTest, LostAnswersAreMadeUpFor) {
	auto breakLink = [&] {
		client.pass(0.5);
		client.server().faults().closeLinks();
		client.answer("是否重连");
		client.pass(1.5);
	};
	open<equip::EquipStrengthView>(piece());
	client.pass(0.5);
	client.server().faults().silence(16020, 1);
	client.tap("strengthBtn");
	breakLink();
	EXPECT_EQ(gear().strength, 1);
	EXPECT_TRUE(client.shows("需要强化精华：1(当前拥有：14)"));
	EXPECT_TRUE(client.find("levelNow") && client.shows("+2")) << "the next level";

	// Of a wash whose lines nobody saw, nothing can be kept.
	open<equip::EquipWashView>(piece());
	client.pass(0.3);
	client.tap("单次洗练");
	client.tap("washBtn");
	client.pass(0.5);
	client.server().faults().silence(16030, 1);
	client.tap("washBtn");
	client.pass(0.1);
	if (client.shows("确认再次洗炼吗")) client.answer("确认再次洗炼吗");
	breakLink();
	EXPECT_TRUE(client.shows("洗出的新属性先放在这里"));
	client.tap("keepBtn");
	client.pass(0.5);
	EXPECT_TRUE(gear().wash.empty());
	client.tap("washBtn");
	client.pass(0.5);
	client.server().faults().silence(16031, 1);
	client.tap("keepBtn");
	client.pass(0.3);
	if (client.shows("确认替换吗")) client.answer("确认替换吗");
	breakLink();
	EXPECT_EQ(gear().wash.size(), 4u);
	EXPECT_FALSE(client.shows("还没有洗练属性"));
}

TEST_F(EquipTest, WhateverIsLateNothingUnseenGoesIntoTheFire) {
	for (const auto& row : Config::Goods)
		if (row.type == 1 && !row.fashion && row.color == 0 && row.lv == 20 && row.subtype <= 6)
			localserver::put(*player, row.goods_type);
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(0.5);
	open<furnace::EquipFireView>();
	client.pass(0.5);
	const Key fine = piece().key;
	auto cell = make<GoodsItem>();
	cell->setGoodsInfo(piece());
	auto shown = [&] {
		for (int place = 1; place <= 6; ++place)
			if (std::dynamic_pointer_cast<GoodsItem>(client.find(fmt::format("place{}", place)))->picture() ==
			    cell->picture())
				return true;
		return false;
	};
	client.server().faults().delay(15001, 1.5);
	client.server().faults().delay(16002, 0.3);
	ASSERT_FALSE(shown());
	auto press = [&] {
		client.tap("smeltBtn");
		client.pass(0.24);
		if (client.shows("确定要熔炼吗")) client.tap("确 认");
	};
	press();
	client.tap("smeltBtn");
	client.waitForText("装备正在熔炼中...");
	for (int i = 0; i < 12 && localserver::findItem(*player, fine); ++i) {
		const bool seen = shown();
		press();
		client.pass(0.1);
		EXPECT_TRUE(seen || localserver::findItem(*player, fine));
	}
}

TEST_F(EquipTest, TheForgeTakesNoDiamondsWithoutAQuestion) {
	client.server().faults().delay(16010, 0.4);
	open<furnace::EquipSpecialBuildView>();
	client.waitForText("刷新");
	const int golds = player->golds;
	for (int i = 0; i < 30; ++i) {
		client.tap("freshBtn");
		client.pass(0.15);
		if (the<Alert>().isShown()) break;
	}
	EXPECT_TRUE(the<Alert>().isShown()) << "the free ones are used up";
	EXPECT_EQ(player->golds, golds);
}

TEST_F(EquipTest, TheFurnaceTakesThePlainestAndFillsItselfAgain) {
	for (const auto& row : Config::Goods)
		if (row.type == 1 && !row.fashion && row.color <= 1 && row.lv == 20 && row.subtype <= 4)
			localserver::put(*player, row.goods_type);
	auto& worked = player->state<localserver::BagState>().add({.type = 100'201, .gear = {.refine = 2}});
	const auto dear = worked.key;
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(0.5);
	size_t before = owned().bag().size();
	open<furnace::EquipFireView>();
	client.pass(0.5);
	client.savePicture("furnace");
	client.tap("smeltBtn");
	client.pass(0.1);
	if (client.shows("确定要熔炼吗")) client.answer("确定要熔炼吗");
	client.pass(0.6);
	client.savePicture("smelted");
	EXPECT_LE(owned().bag().size(), before - 5);
	EXPECT_GT(player->state<localserver::FurnaceState>().points, 0);
	EXPECT_EQ(piece().type_id, type) << "the fine piece stays";
	ASSERT_TRUE(localserver::findItem(*player, dear)) << "so does what somebody has refined";

	client.pass(2);
	client.tap("place1");
	client.pass(0.5);
	client.savePicture("choice");

	// Whoever burns it gets the stones back.
	const auto stones = countOf(*player, localserver::refineStone);
	the<GameNet>().SendToGame(MessageWriter(16002).list<"k">(std::vector{dear}));
	client.pass(0.5);
	EXPECT_EQ(countOf(*player, localserver::refineStone), stones + 2 + 4);
}

TEST_F(EquipTest, TheForgeMakesGodEquipmentThatDevoursAndPassesOn) {
	player->state<localserver::FurnaceState>().points = 100'000;
	player->popular = 50'000;
	the<BagController>().askFor(LOCATION_BAG);
	the<RoleController>().record.ask();
	open<furnace::EquipSpecialBuildView>();
	client.pass(0.5);
	client.savePicture("offer");
	client.tap("双属性神器");
	client.pass(0.5);
	client.savePicture("god equipment");
	for (int i = 0; i < 3; ++i) {
		client.tap("buildBtn");
		client.answer("需要威望:10000，熔炼值:10000");
		client.pass(1);
	}
	std::vector<GoodsVo> gods;
	for (const auto& item : owned().bag())
		if (item.god_equip > 0) gods.push_back(item);
	ASSERT_EQ(gods.size(), 3u);

	open<equip::EquipGodEatView>(gods[0]);
	client.pass(0.3);
	client.tap("自动放入");
	client.pass(0.5);
	client.savePicture("before the meal");
	EXPECT_TRUE(client.shows("经验：2/3"));
	client.server().faults().refuse(16015, 15, 1);
	client.tap("eatBtn");
	client.answer("确认吞噬吗");
	client.waitForText("金币不足");
	client.tap("eatBtn");
	client.answer("确认吞噬吗");
	client.pass(0.5);
	client.savePicture("after the meal");
	EXPECT_TRUE(localserver::findItem(*player, gods[0].key));
	EXPECT_FALSE(localserver::findItem(*player, gods[1].key));

	open<equip::EquipGodPassView>(gods[0]);
	client.pass(0.3);
	client.savePicture("inherit");
	// A tap anywhere on its row chooses the cape that every new trainer has.
	client.tap("receiver");
	client.pass(0.5);
	client.tap("旧芽溪披风");
	client.tap("confirmBtn");
	client.pass(0.5);
	client.server().faults().refuse(16014, 28, 1);
	client.tap("passBtn");
	client.answer("确认传承吗");
	client.waitForText("不同部位的装备不能传承");
	client.tap("passBtn");
	client.answer("确认传承吗");
	client.pass(0.5);
	const auto& items = player->state<localserver::BagState>().items;
	auto cape = std::ranges::find(items, 100'401, &localserver::Item::type);
	ASSERT_NE(cape, items.end());
	EXPECT_EQ(cape->gear.godLevel, 1);
	EXPECT_EQ(cape->gear.god.size(), 2u);
}

/// Where servers were merged, two pieces may have the same number.
TEST_F(EquipTest, TheTappedPieceDevoursItsNamesake) {
	auto& items = player->state<localserver::BagState>().items;
	const localserver::Gear god{.god = {{.property = 20, .value = 70}}};
	const engine::Key tapped{5, 2, 1}, other{5, 1, 1};
	items = {{.key = other, .type = 140'101, .gear = god}, {.key = tapped, .type = type, .gear = god}};
	the<BagController>().items.ask();
	client.pass(0.5);
	client.tap("Button_5");
	client.tap("装备");
	client.pass(0.5);
	client.tap(Config::Goods[type].goods_name);
	client.pass(0.5);
	client.tap("吞 噬");
	client.pass(0.5);
	client.tap("自动放入");
	client.tap("eatBtn");
	client.answer("确认吞噬吗");
	client.pass(0.5);
	ASSERT_EQ(items.size(), 1u);
	EXPECT_EQ(items[0].key, tapped);
}

TEST_F(EquipTest, GodEquipmentGivesItsPetWhatItSays) {
	const auto& pet = player->state<localserver::PetState>().pets.front();
	auto attack = [&] { return localserver::fighterOf(*player, pet).attributes.att; };
	auto& worn = *localserver::findItem(*player, piece().key);
	worn.place = localserver::Place::OnPet;
	worn.pet = pet.position;
	const int before = attack();
	worn.gear.god = {{GoodsUtils::GoodsPropArrKeyNum("att"), 70}};
	worn.gear.godLevel = 1;
	EXPECT_EQ(attack(), before * 107 / 100);
	worn.gear.godLevel = 11;
	EXPECT_EQ(attack(), before * 114 / 100);

	// Once all that the pet wears is strengthened, it wakes up.
	worn.gear.strength = 20;
	localserver::Item other = worn;
	const auto gods = std::exchange(other.gear.god, {});
	for (int number = 9001; number <= 9005; ++number) {
		other.key.id = number;
		player->state<localserver::BagState>().items.push_back(other);
	}
	gear().god.clear();
	const int plain = attack();
	gear().god = gods;
	EXPECT_EQ(attack(), int64_t{plain} * 121 / 100);

	// A better weapon isn't worth what would be lost with the divine one.
	gear().godLevel = 1;
	localserver::put(*player, 140'107);
	the<BagController>().askFor(LOCATION_SPRITE);
	the<BagController>().items.ask();
	client.pass(0.5);
	const auto better = BagUtils::getNewPetEquipPosArr(pet.position);
	EXPECT_EQ(std::ranges::count(better, 140'107, &GoodsVo::type_id), 0);
}

/// The tip tells a share of what a property has become by strengthening.
TEST_F(EquipTest, ARefinementGivesWhatItSays) {
	localserver::Item item{.type = type, .gear = {.strength = 50}};
	const int before = localserver::worthOf(item).att;
	item.gear.refine = 10;
	EXPECT_EQ(localserver::worthOf(item).att, before + before * Config::Sacred[10].addition / 100);
}

TEST_F(EquipTest, RefiningEndsAtTheHighestLevel) {
	gear().refine = 13;
	open<equip::RefineView>(piece());
	client.pass(1);
	client.savePicture("refine");
	client.waitForText("精炼14级");
	client.tap("精 炼");
	client.pass(0.5);
	client.tap("精 炼");
	client.waitForText("已达到最高精炼等级");
	EXPECT_TRUE(client.shows("主属性+121%"));
	client.savePicture("complete");
	EXPECT_EQ(gear().refine, 15);
}
