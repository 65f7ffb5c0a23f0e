#include "localserver/items/bag/Bag.h"
#include "config/Equipment.h"
#include "core/GameNet.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/furnace/Furnace.h"
#include "localserver/items/treasure/Treasure.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/treasureShips/Sea.h"
#include "localserver/social/treasureShips/TreasureShips.h"
#include "localserver/trainer/title/Titles.h"
#include "modules/trainer/role/ChangeName.h"
#include "pieces/GoodsInfo.h"
#include "pieces/GoodsUseView.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "tests/client/startPieces.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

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
		for (auto [type, num] : goods) role.state<BagState>().add({.type = type, .num = num});
	});
	client.tap("Button_5");
	client.tap(tab);
	return player;
}

} // namespace

TEST(Bag, ItemsAreUsedOneAndTenAtATime) {
	GameClient client;
	auto& player = openBag(client, {{300001, 14}, {10202, 3}, {10103, 1}, {1005, 7}, {21001, 1}, {10004, 1}});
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
	choose(client, "月卡");
	client.tap("卖 出");
	client.answer("确认卖出月卡吗？");
	client.pass(1);
	EXPECT_EQ(owned(player, 10004), 0);
	choose(client, "更名卡");
	client.tap("使 用");
	client.pass(0.5);
	client.savePicture("rename");
	EXPECT_TRUE(the<role::ChangeName>().isShown());
}

TEST(Bag, WhatIsUsedUpTakesEffect) {
	GameClient client;
	auto& player = openBag(client, {{1000, 2}, {1016, 1}, {1019, 1}, {3001, 2}, {24001, 2}});
	auto use = [&](const char* item) {
		choose(client, item);
		client.tap("使 用");
		client.pass(1);
	};
	for (const char* item : {"金币", "熔炼值", "训练师经验", "收梦铜徽"}) use(item);
	EXPECT_EQ(owned(player, 1000), 1);
	EXPECT_EQ(player.coins, 5001u);
	EXPECT_EQ(owned().fireValue, 1);
	EXPECT_EQ(mainRole()->current_exp, 1u);
	EXPECT_TRUE(player.state<localserver::TitleState>().badges.won.contains(1));

	choose(client, "收梦铜徽");
	client.tap("使 用");
	EXPECT_TRUE(client.waitForText("不能重复激活相同徽章"));
	EXPECT_EQ(owned(player, 3001), 1);
	choose(client, "小免战牌");
	client.tap("使 用");
	EXPECT_TRUE(client.waitForText("没有会被抢夺的宝船"));
	setSail(client.server().game(), player, 1, 1);
	choose(client, "小免战牌");
	client.tap("使 用");
	EXPECT_TRUE(client.waitForText("成功"));
	EXPECT_EQ(owned(player, 24001), 1);
	EXPECT_TRUE(isProtected(client.server().game(), player)) << "at sea";
	choose(client, "小免战牌");
	client.tap("使 用");
	EXPECT_TRUE(client.waitForText("免战牌正在使用中"));
}

TEST(Bag, EggsHatchWhileThereIsRoomForPets) {
	GameClient client;
	constexpr int egg = 391'018;
	auto& player = openBag(client, {{egg, 15}});
	auto& pets = player.state<localserver::PetState>().pets;
	choose(client, "4星精灵蛋");
	client.tap("使用十个");
	client.waitForText("收 下", 20);
	client.tap("收 下");
	EXPECT_EQ(pets.size(), 11u);
	EXPECT_EQ(pets.back().star, 4);
	while (pets.size() < localserver::mostPets) addPet(player, 600'001);
	choose(client, "4星精灵蛋");
	client.tap("使 用");
	client.waitForText("精灵太多了");
	EXPECT_EQ(owned(player, egg), 5);
}

TEST(Bag, CardsLastForTheirTime) {
	double now = 1'700'000'000;
	GameClient client({}, {.idleBattles = false, .clock = [&] { return now; }});
	auto& player = openBag(client, {{10004, 2}, {21003, 2}});
	auto use = [&](const char* card) {
		choose(client, card);
		client.tap("使 用");
	};
	auto letters = [&] {
		return std::ranges::count(player.state<localserver::MailState>().mails, 1000,
		                          [](const auto& mail) { return mail.money.golds; });
	};
	use("月卡");
	client.pass(1);
	use("月卡");
	EXPECT_TRUE(client.waitForText("上一张月卡的剩余时间还有5天以上"));
	EXPECT_EQ(letters(), 1);
	use("VIP体验卡");
	client.waitFor([] { return mainRole()->vip_level == 1; }, "the VIP level");
	use("VIP体验卡");
	EXPECT_TRUE(client.waitForText("您已是VIP"));
	EXPECT_EQ(owned(player, 10004) + owned(player, 21003), 2);
	client.pass(1);

	now += 24 * 3600;
	the<RoleController>().record.ask();
	client.pass(2);
	EXPECT_EQ(letters(), 2);
	EXPECT_EQ(mainRole()->vip_level, 0);
}

TEST(Bag, GiftsWithATimeLimitTellWhatTheyTake) {
	GameClient client;
	auto& player = openBag(client, {{330171, 1}, {330172, 1}});
	// A question that is never answered leaves its gift's price to no other.
	client.server().faults().silence(24012, 1);
	client.tap("沙漏礼包");
	client.pass(0.1);
	client.tap("流星礼包");
	client.waitForText("累计充值0/500钻石", 12);
	the<GoodsUseView>().onExit();
	client.pass(0.5);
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
	// The answer about another gift had come first.
	client.server().faults().push(MessageWriter(24012).write<"iiii">(0, 0, 100, -1));
	client.pass(0.3);
	client.answer("使用后会扣除60钻石，是否继续？");
	client.answer("使用后会扣除100钻石，是否继续？");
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
	auto& player =
	    openBag(client, {{100101, 1}, {200101, 1}, {130301, 1}, {110101, 1}, {110201, 1}, {110301, 1}}, "装备");
	player.state<BagState>().items.back().gear.refine = 1;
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
	client.tap("强 化");
	client.pass(0.5);
	client.savePicture("strengthening");
	client.tap("backBtn");
	client.pass(0.5);
	client.savePicture("back");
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
	const auto sellGreen = [&] { client.tap(*client.find("绿色装备*3")->parent()->find("sellBtn")); };
	sellGreen();
	client.answer("其中有1件强化、精炼、洗练过的装备或神器", "取 消");
	client.pass(1);
	EXPECT_EQ(owned(player, 110301), 1) << "somebody has refined it";
	sellGreen();
	client.answer("其中有1件强化、精炼、洗练过的装备或神器");
	client.pass(1);
	EXPECT_TRUE(client.shows("绿色装备*0"));
	EXPECT_GT(player.coins, coins);
	EXPECT_EQ(mainRole()->coins, player.coins);
}

/// The server sells all that is there, also what the player hasn't seen among it.
TEST(Bag, NothingDearIsSoldThatHasOnlyJustComeBack) {
	constexpr int bell = 110301;
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 200;
		put(role, bell);
		auto& worn = role.state<localserver::BagState>().items.back();
		worn.place = localserver::Place::OnPet;
		worn.pet = 1;
		worn.gear.strength = 50;
		put(role, bell);
	});
	const engine::Key fresh = player.state<localserver::BagState>().items.back().key;
	the<Features>().open("bag");
	client.pass(1);
	choose(client, "批量出售");
	the<PetController>().putOn(1, {fresh});
	client.tap(*client.find("绿色装备*1")->parent()->find("sellBtn"));
	client.waitForText("请再看一看");
	EXPECT_EQ(owned(player, bell), 2);
}

TEST(Bag, PetsAreSeenFilteredAndSold) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		for (int stars : {5, 5, 5, 2, 1, 1}) localserver::addPet(role, 600'001 + stars * 3).star = stars;
		role.state<localserver::PetState>().pets.back().locked = true;
		localserver::addPet(role, 600'004).runes = {{1, 400'115}};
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
	EXPECT_TRUE(client.shows("1星精灵*2")) << "the locked one stays";
	EXPECT_TRUE(client.shows("1200000"));
	auto sell = [&](const char* lot) {
		client.tap(*client.find(lot)->parent()->find("sellBtn"));
		client.pass(0.5);
	};
	sell("1星精灵*2");
	client.answer("其中有1只培养过的精灵");
	client.pass(1);
	EXPECT_EQ(count(), before - 2);
	EXPECT_TRUE(client.shows("1星精灵*0"));
	sell("5星精灵*3");
	client.savePicture("question");
	client.tap("勾选后本次登录不再提示");
	client.answer("是否出售五星精灵?");
	client.pass(1);
	EXPECT_EQ(count(), before - 5);
	localserver::addPet(player, 600'004).star = 6;
	the<PetController>().pets.ask();
	client.pass(0.5);
	sell("6星精灵*1");
	client.answer("是否出售六星精灵?");
}

/// What can't come back isn't taken, and nobody eats more than it needs.
TEST(Bag, NothingIsTakenInVain) {
	GameClient client;
	constexpr int rune = 400'118, cake = 64004;
	auto& player = client.enterReady([&](localserver::Player& role) {
		role.level = 200;
		role.golds = 1000;
		role.coins = std::numeric_limits<uint32_t>::max();
		auto& bag = role.state<BagState>();
		bag.items.clear();
		for (auto [type, num] : {std::pair(110'101, 1), {1000, 5}, {300'017, 1}, {rune + 1, 1}, {rune, 50}, {cake, 10}})
			bag.add({.type = type, .num = num});
		for (int i = 0; i < 2; ++i) putGod(role, Config::GodGoods.begin()->pieces.front());
		bag.items.back().gear.godLevel = 15;
		role.state<localserver::MailState>().mails = {{.id = 7, .money = {.coins = 5}}};
		auto& treasure = role.state<localserver::TreasureState>();
		treasure.stars = localserver::TreasureState::mostStars - 1;
		treasure.exp = treasure.need() - 1;
	});
	auto& items = player.state<BagState>().items;
	const auto key = [&](size_t place) { return items[place].key; };
	auto say = [&](const MessageWriter& message) {
		the<GameNet>().SendToGame(message);
		client.pass(0.5);
	};
	const size_t all = items.size();
	say(MessageWriter(26003).write<"C">(1));
	say(MessageWriter(15002).write<"c">(1));
	say(MessageWriter(15005).write<"k">(key(0)));
	say(MessageWriter(15004).write<"ih">(key(1).id, 5));
	say(MessageWriter(19003).write<"i">(7));
	say(MessageWriter(16015).write<"k">(key(all - 1)).list<"k">(std::vector{key(all - 2)}));
	EXPECT_EQ(player.golds, 1000);
	EXPECT_EQ(items.size(), all);
	EXPECT_EQ(player.state<localserver::MailState>().mails.size(), 1u);

	say(MessageWriter(37001).list<"ki">(std::vector{std::tuple(key(5), 10)}));
	EXPECT_EQ(owned(player, cake), 9);
	say(MessageWriter(52004)
	        .write<"i">(rune + 1)
	        .list<"ki">(std::vector{std::tuple(key(4), 50)})
	        .write<"icc">(key(3).id, 0, 0));
	EXPECT_EQ(owned(player, rune + 2), 1);
	EXPECT_GT(owned(player, rune), 40);
}

TEST(Bag, GrowsForDiamondsAndSurvivesWhatTheServerDoes) {
	GameClient client;
	auto& player = openBag(client, {{1005, 7}, {300001, 2}, {140101, 1}, {140301, 1}});
	auto expand = [&] {
		// The bottom bar has a button of this name too.
		client.tap(*client.find("装备熔炼")->parent()->parent()->find("Button_6"));
		client.answer("是否消耗50钻石，扩展10格背包？");
	};
	client.server().faults().refuse(15003, 4, 1);
	expand();
	EXPECT_TRUE(client.waitForText("钻石不足"));
	EXPECT_TRUE(client.shows("2/100"));
	client.pass(1);
	expand();
	client.pass(1);
	EXPECT_TRUE(client.shows("2/110"));
	EXPECT_EQ(player.golds, 950);
	EXPECT_TRUE(client.shows("950"));

	// A list that ends early changes nothing, and one that comes late still counts. It is asked for
	// twice: when the things come, and when the gift has been opened.
	client.server().faults().cutShort(15001, 60, 2);
	choose(client, "启程礼包");
	client.tap("打开一个");
	client.pass(1);
	EXPECT_TRUE(client.shows("微型能量水晶"));
	EXPECT_TRUE(client.shows("x7"));
	client.server().faults().delay(15001, 2, 2);
	choose(client, "启程礼包");
	client.tap("打开一个");
	client.pass(1);
	EXPECT_TRUE(client.shows("x7"));
	client.pass(2);
	EXPECT_TRUE(client.shows("x27"));
	EXPECT_FALSE(client.shows("启程礼包"));
}

TEST(Bag, KnowsWhatAnyFeatureHasWon) {
	GameClient client;
	auto& player = openBag(client, {{1005, 7}});
	// A chest whose answer tells what was in it: nobody else speaks of it.
	constexpr int chest = 34002;
	client.server().game().answer(chest, [](localserver::Player& player, MessageReader&, MessageWriter& out) {
		put(player, 1005, 3);
		out.write<"c">(1);
	});
	Orders orders{bag_lang};
	orders.order({.message = MessageWriter(chest), .done = [] {}});
	client.pass(0.5);
	EXPECT_TRUE(client.shows("x10"));

	// Of many in a row not each one has it asked for, but the last one does.
	int answers = 0;
	auto counting = the<BagController>().items.watch([] { return true; }, [&](const BagModel&) { ++answers; });
	for (int i = 0; i < 20; ++i) {
		orders.order({.message = MessageWriter(chest), .done = [] {}});
		client.pass(0.1);
	}
	client.pass(1.5);
	EXPECT_TRUE(client.shows(fmt::format("x{}", owned(player, 1005))));
	EXPECT_LE(answers, 4);
}

TEST(Bag, WhatPetsWearIsKnownWhateverElseIsDone) {
	GameClient client;
	auto& player = openBag(client, {{300001, 5}, {140104, 1}});
	client.pass(1);
	auto& worn = player.state<BagState>().items.back();
	worn.place = localserver::Place::OnPet;
	worn.pet = 1;
	for (int id : {15001, 15004}) client.server().faults().delay(id, 1);
	auto& bag = the<BagController>();
	bag.items.ask();
	client.pass(0.5);
	// Its answer comes while the bag is asked for again and changes once more.
	bag.askFor(LOCATION_SPRITE);
	bag.items.ask();
	client.pass(0.7);
	EXPECT_TRUE(bag.use(GoodsVo(owned().bag().front())));
	client.waitFor([] { return owned().at(LOCATION_SPRITE).size() == 1; }, "what pets wear");
}

TEST(Bag, OnlyWhatItHoldsIsUsed) {
	GameClient client;
	auto& player = openBag(client, {{300001, 2}});
	auto& bag = the<BagController>();
	// What a shop shows has the number of its shelf, which may be the id of something else.
	auto shown = piece(10101);
	shown.key = owned().bag().front().key;
	for (const GoodsVo& item : {shown, GoodsVo{}}) {
		EXPECT_FALSE(bag.use(item));
		EXPECT_FALSE(bag.sell(item, item.key));
	}
	client.pass(1);
	EXPECT_EQ(owned(player, 300001), 2);
}

TEST(Bag, ManyPiecesAreSoldTogether) {
	GameClient client;
	openBag(client, std::vector<std::pair<int, int>>(200, {100101, 1}), "装备");
	choose(client, "批量出售");
	client.tap(*client.find("白色装备*200")->parent()->find("sellBtn"));
	EXPECT_TRUE(client.waitForText("批量卖出:200"));
	client.pass(1);
	EXPECT_TRUE(client.shows("这里还空着"));
}

TEST(Goods, AreBoughtAsLongAsMoneyAndLimitLast) {
	GameClient client;
	client.enterReady([](localserver::Player& role) { role.golds = 250; });
	int bought = 0;
	GoodsOffer offer{.goods = {1005, 1}, .price = 100, .limit = 9, .buy = [&](int count) { bought += count; }};
	auto open = [&] {
		the<GoodsUseView>().updateView(offer);
		client.pass(0.5);
	};
	open();
	client.tap("plus");
	client.savePicture("shop");
	EXPECT_TRUE(client.shows("200"));
	client.tap("plus");
	EXPECT_TRUE(client.waitForText("钻石不足"));
	client.tap("购买");
	EXPECT_EQ(bought, 2);

	offer.limit = 1;
	open();
	client.tap("plus");
	EXPECT_TRUE(client.waitForText("已经到达购买上限"));
	client.tap("购买");
	EXPECT_EQ(bought, 3);

	offer.price = 2'000'000'000;
	open();
	client.tap("购买");
	EXPECT_EQ(bought, 3) << "the player can't pay it";
	EXPECT_TRUE(client.shows("购买"));
	the<GoodsUseView>().onExit();

	offer.price = Price::ofPoints(10, "activitySeven/res/icon1.png", "万用神兽碎片", 30);
	offer.title = "兑换";
	offer.limit = 5;
	open();
	client.tap("最 多");
	client.savePicture("exchange");
	client.tap("兑换");
	EXPECT_EQ(bought, 6);
}

TEST(Goods, TheBlockTellsAllOfAPiece) {
	Driver client(startPieces);
	auto sword = piece(140105);
	sword.fight_num = 45678;
	sword.upgrade_level = 12;
	sword.refine_lv = 10;
	sword.god_equip = sword.god_type = 2;
	sword.god_lv = 3;
	sword.prop_array = {{GoodsVo::Main, {{7, 100}, {8, 15}}},
	                    {GoodsVo::Wash, {{7, 10, 3}, {1, 50, 2}, {15, 7, 4}}},
	                    {GoodsVo::God, {{21, 12.5}}},
	                    {GoodsVo::GodActivation, {{28, 5, 1, 50}, {36, 8, 0, 100}}}};
	float top = 1080;
	for (bool brief : {false, true}) {
		auto block = make<GoodsInfo>();
		block->setBrief(brief);
		block->setGoodsInfo(&sword);
		block->setPosition(60, top);
		the<Display>().UI_GROUP->add(block);
		top -= block->size().height + 30;
	}
	client.savePicture("blocks");
	for (const char* text : {"(精炼+51)", "(精炼+7)", "攻击吸血 +12.5%", "(全身强化+100)[未激活]", "10级精炼"})
		EXPECT_TRUE(client.shows(text)) << text;
}

TEST(Bag, SignsFollowWhatIsWorn) {
	GameClient client;
	auto& player = openBag(client, {{110101, 1}, {100101, 1}}, "装备");
	auto signs = [&](const char* path) {
		int count = 0;
		std::function<void(const Node&)> look = [&](const Node& node) {
			auto* picture = dynamic_cast<const Picture*>(&node);
			count += picture && picture->path() == path;
			for (const auto& child : node.children()) look(*child);
		};
		look(*client.find("ScrollView_1"));
		return count;
	};
	auto better = [&] { return signs("bag/res/up.png"); };
	EXPECT_EQ(better(), 1) << "the best of a kind";
	choose(client, "芽溪短杖");
	client.tap("穿 戴");
	client.pass(1);
	EXPECT_EQ(better(), 0);

	client.tap("物品");
	give(player, {{.type = 1005}, {.type = 1006}});
	client.pass(1);
	EXPECT_EQ(signs("bag/res/new.png"), 2);
	choose(client, "微型能量水晶");
	EXPECT_EQ(signs("bag/res/new.png"), 1) << "the player has looked at the other one";
}
