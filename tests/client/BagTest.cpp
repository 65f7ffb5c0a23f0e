#include "localserver/bag/Bag.h"
#include "localserver/pets/Pets.h"
#include "modules/bag/BagUtils.h"
#include "modules/bag/GoodsTips.h"
#include "modules/bag/GoodsUseView.h"
#include "modules/role/RoleController.h"
#include "tests/client/startPieces.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::bag;

namespace {

GoodsVo piece(int typeId) {
	GoodsVo item;
	item.type_id = typeId;
	const auto& row = item.row();
	item.name = row.goods_name;
	item.color = row.color;
	item.level = row.lv;
	item.type = row.type;
	item.subtype = row.subtype;
	item.fashion = row.fashion == 1;
	item.num = 1;
	return item;
}

} // namespace

TEST(Goods, CellsTellWhatMatters) {
	Driver client(startPieces);
	auto& layer = the<Display>().UI_GROUP;
	int place = 0;
	auto cell = [&] {
		auto item = make<GoodsItem>();
		item->setPosition(80 + static_cast<float>(place % 4) * 140, 900 - static_cast<float>(place / 4) * 170);
		++place;
		layer->add(item);
		return item;
	};
	auto sword = piece(140104);
	sword.upgrade_level = 12;
	sword.refine_lv = 3;
	sword.god_equip = 1;
	sword.god_type = 2;
	cell()->setGoodsInfo(sword);
	auto hidden = cell();
	hidden->setGoodsInfo(piece(200101));
	hidden->setNewSign(true);
	auto food = piece(1005);
	food.num = 1200;
	cell()->setGoodsInfo(food, true);
	cell()->setEmpty();
	cell()->setOpenLv(50);
	auto needs = cell();
	needs->setBaseGoodsInfo({61001});
	needs->setGoodsNumAndNeeds(4, 5);
	auto enough = cell();
	enough->setBaseGoodsInfo({10001, 3});
	enough->setGoodsNumAndNeeds(12345, 500);
	auto chosen = cell();
	chosen->setBaseGoodsInfo({600001, 1});
	chosen->setStar(5);
	chosen->setClickSelect(true);
	chosen->setGlow(true);
	cell()->setGoodsInfo(piece(511101), true);
	auto turned = cell();
	turned->setBaseGoodsInfo({400101, 1});
	turned->setGoodsName("力量符石", 1);
	turned->showLoadEff(45);
	client.pass(1);
	client.savePicture("cells");
	EXPECT_TRUE(client.shows("Lv."));
	EXPECT_TRUE(client.shows("+12"));
	EXPECT_TRUE(client.shows("x1200"));
}

namespace {

using localserver::BagState;

/// How many of a type the player has on the server.
int owned(const localserver::Player& player, int type) {
	int count = 0;
	for (const auto& item : player.state<BagState>().items)
		if (item.type == type) count += item.num;
	return count;
}

/// Taps an item, and waits until what tells of it has popped in.
void choose(GameClient& client, const char* item) {
	client.tap(item);
	client.pass(0.5);
}

/// In the bag of a player with these things, at one of its tabs.
localserver::Player& openBag(GameClient& client, std::vector<std::pair<int, int>> goods, const char* tab = "物品") {
	auto& player = client.enterReady([&](localserver::Player& role) {
		role.level = 60;
		role.golds = 1000;
		role.coins = 5000;
		role.state<BagState>().items.clear();
		for (auto [type, num] : goods) put(role, type, num);
	});
	client.tap("Button_5");
	client.tap(tab);
	return player;
}

} // namespace

TEST(Bag, ItemsAreUsedOneAndTenAtATime) {
	GameClient client;
	auto& player = openBag(client, {{300001, 14}, {10202, 3}, {10103, 1}, {1005, 7}});
	choose(client, "启程礼包");
	client.savePicture("gift");
	client.tap("打开十个");
	client.pass(1);
	client.savePicture("opened");
	EXPECT_EQ(owned(player, 300001), 4);
	EXPECT_EQ(player.golds, 1500);
	EXPECT_TRUE(client.shows("x4"));
	choose(client, "启程礼包");
	client.tap("打开十个");
	client.pass(1);
	EXPECT_EQ(owned(player, 300001), 0) << "the rest of the stack";
	EXPECT_FALSE(client.shows("启程礼包"));

	choose(client, "银宝箱");
	client.savePicture("chest");
	client.tap("打开十个");
	EXPECT_TRUE(client.waitForText("钥匙不足"));
	EXPECT_EQ(owned(player, 10202), 3);
	choose(client, "银宝箱");
	client.tap("打开一个");
	client.pass(1);
	EXPECT_EQ(owned(player, 10202), 2);
	EXPECT_EQ(owned(player, 10103), 0);

	choose(client, "微型能量水晶");
	EXPECT_TRUE(client.shows("关 闭")) << "it has no use by itself";
	client.tap("关 闭");
}

TEST(Bag, GiftsWithATimeLimitTellWhatTheyTake) {
	GameClient client;
	auto& player = openBag(client, {{330171, 1}, {330172, 1}});
	client.server().faults().delay(24012, 0.5, 2);
	client.tap("沙漏礼包");
	client.tap("流星礼包");
	client.pass(0.3);
	EXPECT_FALSE(client.shows("物品详情"));
	client.pass(1);
	client.savePicture("gift");
	EXPECT_TRUE(client.shows("累计充值0/500钻石"));
	client.tap("使 用");
	EXPECT_TRUE(client.waitForText("累计充值不足"));

	choose(client, "沙漏礼包");
	EXPECT_TRUE(client.shows("单笔花费60钻石"));
	client.tap("使 用");
	client.answer("使用后会扣除60钻石，是否继续？");
	client.pass(1);
	EXPECT_EQ(owned(player, 330171), 0);
	EXPECT_EQ(player.golds, 940);

	choose(client, "流星礼包");
	client.tap("丢 弃");
	client.answer("是否丢弃流星礼包");
	client.pass(1);
	EXPECT_EQ(owned(player, 330172), 0);
	EXPECT_FALSE(client.shows("流星礼包"));
}

TEST(Bag, EquipmentIsWornAndSold) {
	GameClient client;
	auto& player = openBag(client, {{100101, 1}, {200101, 1}, {130301, 1}, {110101, 1}, {110201, 1}}, "装备");
	auto place = [&](int type) {
		for (const auto& item : player.state<BagState>().items)
			if (item.type == type) return item.place;
		return localserver::Place{};
	};
	choose(client, "灵纹芽溪铃铛");
	client.savePicture("equipment");
	client.tap("穿 戴");
	client.pass(1);
	EXPECT_EQ(place(130301), localserver::Place::OnPet);
	EXPECT_FALSE(client.shows("装备简介"));
	choose(client, "行旅手杖");
	client.savePicture("costume");
	client.tap("穿 戴");
	client.pass(1);
	EXPECT_EQ(place(200101), localserver::Place::Role);

	choose(client, "旧芽溪短杖");
	client.tap("卖 出");
	client.answer("确认卖出该装备吗？", "取 消");
	EXPECT_EQ(owned(player, 100101), 1);
	client.tap("卖 出");
	client.answer("确认卖出该装备吗？");
	client.pass(1);
	EXPECT_EQ(owned(player, 100101), 0);
	auto coins = player.coins;
	EXPECT_GT(coins, 5000u);

	choose(client, "批量出售");
	client.savePicture("sale");
	client.tap(*client.find("绿色装备*2")->parent()->find("sellBtn"));
	client.pass(1);
	EXPECT_TRUE(client.shows("绿色装备*0"));
	EXPECT_GT(player.coins, coins);
	EXPECT_EQ(role::mainRole()->coins, player.coins);
}

TEST(Bag, PetsAreSeenFilteredAndSold) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		for (int stars : {5, 5, 5, 2, 1, 1}) localserver::addPet(role, 600'001 + stars * 3).star = stars;
		role.state<localserver::PetState>().pets.back().locked = true;
	});
	auto count = [&] { return player.state<localserver::PetState>().pets.size(); };
	auto before = count();
	client.tap("Button_5");
	client.tap("精灵");
	client.pass(0.5);
	client.savePicture("pets");
	choose(client, "精灵筛选");
	client.savePicture("stars");
	client.tap("2星*1");
	client.pass(0.5);
	client.savePicture("two stars");

	choose(client, "批量出售");
	client.savePicture("sale");
	EXPECT_TRUE(client.shows("1星精灵*1")) << "the locked one stays";
	EXPECT_TRUE(client.shows("1200000"));
	auto sell = [&](const char* lot) {
		client.tap(*client.find(lot)->parent()->find("sellBtn"));
		client.pass(0.5);
	};
	sell("1星精灵*1");
	client.pass(1);
	EXPECT_EQ(count(), before - 1);
	EXPECT_TRUE(client.shows("1星精灵*0"));
	sell("5星精灵*3");
	client.savePicture("question");
	client.answer("是否出售五星精灵?");
	client.pass(1);
	EXPECT_EQ(count(), before - 4);
}
