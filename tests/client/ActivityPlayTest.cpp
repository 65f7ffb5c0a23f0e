#include "core/GameNet.h"
#include "engine/base/Clock.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/summoning/Summoning.h"
#include "localserver/social/marriage/Love.h"
#include "localserver/trainer/title/Titles.h"
#include "pieces/PrizeWheel.h"
#include "tests/client/openActivity.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// The wheels, shops, rankings and games among the activities.
class ActivityPlay : public testing::Test {
protected:
	/// Taps on a widget of a row, told by a text in that row.
	void tapIn(std::string_view text, std::string_view button) {
		auto row = client.find(text);
		while (row && !row->has(button)) row = row->parent() ? row->parent()->shared_from_this() : nullptr;
		ASSERT_TRUE(row) << text;
		client.tap(*row->find(button));
		client.pass(0.5);
	}
	/// Asks the server and has the answer read.
	void ask(const MessageWriter& message, const std::function<void(MessageReader&)>& read) {
		bool answered = false;
		the<GameNet>().order(message, [&](MessageReader* answer) {
			if (answer) read(*answer);
			answered = true;
		});
		client.waitFor([&] { return answered; }, "an answer");
	}
	/// What was bought or paid since the last call.
	int spent() { return std::exchange(golds, player.golds) - player.golds; }

	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) {
		role.level = 120;
		role.vip = 5;
		role.golds = 50'000;
		role.coins = 5'000'000;
	});
	int golds = player.golds;
};

} // namespace

TEST_F(ActivityPlay, EveryPageShowsWhatItHas) {
	constexpr std::pair<int, const char*> pages[] = {
	    {2, "消费转盘"},  {8, "大转盘"},    {13, "奇遇宝箱"}, {17, "VIP礼包"},      {19, "促销"},
	    {20, "扭蛋排行"}, {21, "全民进化"}, {28, "兑换商人"}, {29, "鲜花才子"},     {30, "上古宝藏"},
	    {31, "转盘返利"}, {34, "限时团购"}, {46, "限时售卖"}, {23, "合服限购礼包"}, {11, "果 树"}};
	for (auto [type, title] : pages) {
		openActivity(client, type);
		client.pass(0.5);
		client.savePicture(fmt::format("activity {}", type));
		EXPECT_TRUE(client.shows(title)) << type;
	}
	localserver::openActivity(client.server().game(), 0);
	the<Features>().open("activity", -1);
	client.pass(1);
	client.savePicture("packs");
	EXPECT_TRUE(client.shows("限时抢购"));
}

TEST_F(ActivityPlay, TheLuckyWheelTakesOneOrderAtATime) {
	openActivity(client, 8);
	for (int i = 0; i < 3; ++i) client.tap("start");
	client.pass(4);
	EXPECT_TRUE(client.shows("10")) << "the score of one spin";
	client.tap("连转十次");
	client.pass(4);
	client.savePicture("two prizes");
	EXPECT_TRUE(client.shows("30"));
	EXPECT_GE(player.golds, 50'000) << "free spins come first";

	player.golds = 460;
	client.tap("连转十次");
	client.pass(0.5);
	client.answer("是否花费450钻石，转10次幸运转盘？");
	client.tap("连转十次");
	client.pass(4);
	EXPECT_TRUE(client.shows("130"));
	client.tap("cover");
	EXPECT_EQ((player.golds - 10) % 200, 0) << "all was paid, and only whole prizes of diamonds came";

	// A refusal frees the wheel, and the way back is open all the time.
	client.server().faults().refuse(30071, 7, 1);
	client.tap("start");
	client.pass(0.5);
	client.answer("是否花费50钻石，转1次幸运转盘？");
	client.waitForText("活动已经结束");
	client.pass(0.5);
	client.tap("start");
	client.pass(0.5);
	client.answer("是否花费50钻石，转1次幸运转盘？");
	client.pass(0.6);
	client.tap("backBtn");
	client.pass(0.5);
	EXPECT_FALSE(client.shows("大转盘"));
}

TEST_F(ActivityPlay, SpendingBringsSpins) {
	openActivity(client, 2);
	client.tap("start");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("剩余次数不足"));
	player.state<localserver::LedgerState>().spentNow += 900;
	openActivity(client, 2);
	the<Features>().open("activity", 8);
	client.pass(0.5);
	the<Features>().open("activity", 2);
	client.pass(1.5);
	EXPECT_TRUE(client.shows("4"));
	client.tap("连转十次");
	client.waitForText("获得物品");
	client.pass(1);
	client.savePicture("four prizes");
	client.tap("cover");
	client.waitForText("获得：");
	EXPECT_FALSE(client.shows("获得物品"));
	EXPECT_TRUE(client.shows("0"));
}

TEST_F(ActivityPlay, TheRebateWheelNamesItsPrice) {
	openActivity(client, 31);
	client.tap("start");
	client.tap("start");
	client.waitForText("马上充值", 20);
	client.pass(0.6);
	client.savePicture("a multiplier");
	EXPECT_TRUE(client.shows("4")) << "only one spin was taken";
	client.tap("closeBtn");
	client.pass(0.6);
	spent();
	client.tap("start");
	client.pass(0.5);
	EXPECT_TRUE(client.shows("倍会被新的倍数换掉")) << "what is lost";
	client.answer("是否消耗100钻石再次获得返利倍数");
	client.pass(0.5);
	EXPECT_EQ(spent(), 100);
	client.waitForText("马上充值", 20);

	// The next top-up brings the rebate by mail, also when the wheel is gone, and uses the multiplier up.
	auto& game = client.server().game();
	localserver::openActivity(game, 31, 0);
	auto sent = [&] {
		int64_t sum = 0;
		for (const auto& letter : player.state<localserver::MailState>().mails) sum += letter.money.golds;
		return sum;
	};
	const auto topUp = [&] {
		localserver::bookPayment(game, player, {.time = game.now(), .yuan = 6, .golds = 60});
		return sent();
	};
	const auto before = sent(), after = topUp();
	EXPECT_GE(after, before + 72);
	EXPECT_EQ(topUp(), after) << "once";
}

TEST_F(ActivityPlay, TheLightWalksToThePrize) {
	openActivity(client, 30);
	client.tap("寻宝一次");
	client.tap("寻宝一次");
	client.pass(2);
	client.savePicture("the light walks");
	client.tap("换一批");
	client.pass(0.2);
	EXPECT_TRUE(client.shows("旋转中。。。"));
	client.pass(14);
	EXPECT_TRUE(client.shows("已寻宝1次"));
	client.tap("skip");
	client.tap("寻宝十次");
	client.pass(0.8);
	client.savePicture("ten prizes");
	EXPECT_TRUE(client.shows("已寻宝11次"));
}

TEST_F(ActivityPlay, TheChestShowsWhatLayInIt) {
	openActivity(client, 13);
	client.tap("way2");
	client.waitForText("获得物品");
	client.pass(1.5);
	client.savePicture("ten prizes");
	client.tap("backBtn");
	client.waitForText("获得：");
}

TEST_F(ActivityPlay, ASignMultipliesTheNextPrize) {
	openActivity(client, 30);
	std::map<int, int> prizes;
	ask(MessageWriter(30240), [&](MessageReader& in) {
		in.read<"iiic">();
		for (auto [place, type, num] : in.list<"cii">()) prizes[type] = num;
	});
	int times = 1, multiplied = 0;
	for (int draw = 0; draw < 20; ++draw)
		ask(MessageWriter(30242).write<"c">(10), [&](MessageReader& in) {
			in.read<"cic">();
			for (auto [type, num] : in.list<"ii">()) {
				constexpr int firstSign = 80'001, lastSign = 80'004;
				if (type >= firstSign && type <= lastSign) {
					times = std::max(times, type - firstSign + 2);
					continue;
				}
				multiplied += times > 1;
				EXPECT_EQ(num, prizes[type] * std::exchange(times, 1)) << type;
			}
		});
	EXPECT_GT(multiplied, 0);
}

TEST_F(ActivityPlay, TheStrongerOfTwoSignsStays) {
	auto& game = client.server().game();
	game.answer(30240, [](localserver::Player&, MessageReader&, MessageWriter& out) {
		out.write<"iiic">(3600, 1, 20, 5).list<"cii">(std::array{std::tuple(1, 80'001, 1)});
	});
	game.answer(30242, [](localserver::Player&, MessageReader&, MessageWriter& out) {
		out.write<"cic">(1, 2, 1).list<"ii">(std::array{std::tuple(80'001, 1)});
	});
	openActivity(client, 30);
	client.tap("skip");
	client.tap("寻宝一次");
	client.pass(1);
	EXPECT_TRUE(client.shows("下一件×5"));
}

TEST_F(ActivityPlay, ShopsSellWithinTheirLimits) {
	openActivity(client, 17);
	tapIn("VIP0及以上可购买", "buyBtn");
	EXPECT_EQ(spent(), 68);
	client.waitForText("获得：");
	client.pass(1.5);
	EXPECT_FALSE(client.shows("VIP0及以上可购买"));

	openActivity(client, 46);
	client.tap("立即抢购");
	client.pass(0.8);
	EXPECT_EQ(spent(), 388);
	client.pass(2);
	EXPECT_TRUE(client.shows("抢购完成"));

	openActivity(client, 28);
	client.tap("兑 换");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("亲，您兑换的材料不足"));
	constexpr int lantern = 90'002, offer = 6;
	localserver::put(player, lantern, 5);
	ask(MessageWriter(30221).write<"c">(offer), [](MessageReader& in) { EXPECT_EQ(in.read<"c">(), 1); });

	openActivity(client, 34);
	for (int i = 0; i < 5; ++i) {
		client.server().faults().push(MessageWriter(15006).write<"h">(0));
		client.tap("购 买");
		client.pass(1);
		if (client.shows("确 定")) client.tap("确 定");
		client.pass(0.5);
	}
	client.savePicture("bought together");
	EXPECT_EQ(spent(), 5 * 180);
	client.tap("购 买");
	client.pass(0.3);
	EXPECT_TRUE(client.shows("今日购买次数已用完"));
}

TEST_F(ActivityPlay, APackThatTakesAnothersPlaceIsNotBoughtUnseen) {
	localserver::openActivity(client.server().game(), 0);
	client.pass(1);
	the<Features>().open("activity", -1);
	client.pass(1);
	MessageWriter list(30000);
	list.write<"h">(1).write<"csiiihcc">(3, "冲刺礼包", 330'158, 688, 10, 1, 3, 0);
	client.server().faults().push(list);
	client.waitFor([&] { return client.shows("688"); }, "the other pack");
	client.tap("buyBtn");
	client.pass(0.5);
	EXPECT_EQ(spent(), 0);
}

/// The last thing of a shop is sold, and another one takes its place under the finger.
TEST_F(ActivityPlay, NothingIsBoughtOnAPageThatNobodyHasChosen) {
	constexpr int gifts = 17, exchange = 28;
	localserver::openActivity(client.server().game(), gifts);
	openActivity(client, exchange);
	const auto button = client.find("buyBtn");
	const Vec2 place = button->toScreen({button->size().width / 2, button->size().height / 2});
	client.server().faults().push(MessageWriter(30090).write<"hcic">(1, gifts, 3600, 0));
	for (int i = 0; i < 5; ++i) {
		client.pass(0.3);
		client.tap(place);
	}
	EXPECT_EQ(spent(), 0);
	client.pass(1);
	client.tap(place);
	client.pass(0.5);
	EXPECT_GT(spent(), 0);
}

TEST_F(ActivityPlay, TheTreeIsWateredAndHarvested) {
	openActivity(client, 11);
	client.tap("bucket");
	client.pass(0.8);
	client.savePicture("watering");
	client.server().faults().delay(30113, 0.5);
	client.pass(1.3);
	client.tap("bucket");
	client.pass(3);
	EXPECT_FALSE(client.shows("水桶还没满水")) << "a bucket that was just poured isn't poured again";
	client.savePicture("the first fruit is ripe");
	EXPECT_TRUE(client.shows("可收获"));
	EXPECT_TRUE(the<Marks>().lit("activity.11")) << "also while the bucket is empty";
	const auto coins = player.coins;
	tapIn("可收获", "apple");
	client.pass(0.5);
	EXPECT_FALSE(the<Marks>().lit("activity.11"));
	EXPECT_EQ(player.coins, coins + 50'000);
	client.pass(1);
	if (client.shows("确 定")) client.tap("确 定");
	client.pass(0.5);
	client.tap("bucket");
	client.pass(0.5);
	client.answer("是否使用20钻石购买一次培养次数？");
	client.pass(4);
	EXPECT_EQ(spent(), 20);
	EXPECT_TRUE(client.shows("20"));
}

TEST_F(ActivityPlay, ChestsAndRankingsPay) {
	openActivity(client, 13);
	EXPECT_TRUE(client.shows("本次免费"));
	client.server().faults().delay(30140, 0.5);
	client.tap("way1");
	client.pass(0.3);
	client.tap("way1");
	client.pass(0.3);
	client.savePicture("the chest shakes");
	client.pass(1);
	EXPECT_EQ(spent(), 0);
	EXPECT_TRUE(client.shows("消耗50钻石"));
	EXPECT_FALSE(client.shows("现在需要50钻石")) << "the second tap meant the free one, too";

	openActivity(client, 20);
	player.state<localserver::SummoningState>().byDay[client.server().game().today()] = 40;
	the<Features>().open("activity", 13);
	client.pass(0.5);
	the<Features>().open("activity", 20);
	client.pass(1);
	client.savePicture("forty pets");
	EXPECT_TRUE(client.shows("40/200"));
	tapIn("40", "box");
	client.pass(1);
	EXPECT_TRUE(has(player, 61003, 1));

	openActivity(client, 19);
	client.tap("神器兑换");
	client.pass(0.6);
	client.savePicture("divine equipment");
	client.tap("促销");
	client.pass(0.6);
	tapIn("粉色珍珠", "buyBtn");
	client.savePicture("how many");
	client.tap("购买");
	client.pass(0.5);
	EXPECT_TRUE(has(player, 67001));
	localserver::put(player, 67001, 30);
	client.pass(2);
	client.tap("神器兑换");
	client.pass(0.6);
	client.tap(*client.find("exchange")->find("buyBtn"));
	client.pass(0.5);
	EXPECT_FALSE(player.state<localserver::BagState>().items.back().gear.god.empty());
	EXPECT_EQ(localserver::countOf(player, 67001), 6);
	client.pass(1);
	client.savePicture("six pearls are left");
	EXPECT_TRUE(client.shows("6"));
	client.pass(2);

	openActivity(client, 30);
	for (int place : {4, 12}) {
		client.tap(*client.find("cells")->children()[static_cast<size_t>(place)]);
		client.pass(0.6);
		EXPECT_TRUE(client.shows("精灵预览"));
		client.savePicture("a pet of the board");
		client.tap("closeBtn");
		client.pass(0.6);
	}
}

/// What was paid for arrives and is told, whatever the player looks at by then.
TEST_F(ActivityPlay, WhoGoesOnIsToldWhatWasWon) {
	struct {
		int type, order;
		const char* button;
		const char* told;
	} pages[] = {
	    {8, 30071, "start", "获得："}, {30, 30242, "寻宝一次", "获得："}, {31, 30381, "start", "下一次充值可获得"}};
	for (const auto& page : pages) {
		SCOPED_TRACE(page.type);
		openActivity(client, page.type);
		client.server().faults().delay(page.order, 1);
		client.tap(page.button);
		client.pass(0.3);
		the<Features>().open("activity", 13);
		client.waitForText(page.told);
		client.pass(3);
	}
}

TEST_F(ActivityPlay, WhatWasPaidForWatersTheTree) {
	openActivity(client, 11);
	client.tap("bucket");
	client.pass(4);
	client.tap("bucket");
	client.pass(0.5);
	client.answer("是否使用20钻石购买一次培养次数？");
	client.pass(0.8);
	EXPECT_EQ(spent(), 20);
	client.savePicture("it pours");
	client.tap("closeBtn");
	client.waitForText("浇水成功");
	client.pass(1);
	openActivity(client, 11);
	EXPECT_TRUE(client.shows("20"));
}

/// When rankings are over, their first places are rewarded.
TEST(ActivityRankings, PayAtTheirEnd) {
	constexpr double day = 24 * 3600, fortnight = 14 * day;
	double ahead = 0;
	GameClient client{{},
	                  {.idleBattles = false, .calendar = false, .clock = [&] { return the<Clock>().now() + ahead; }}};
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 120; });
	// Every fourth time the promotion compares the levels of pets.
	while (static_cast<int>((the<Clock>().now() + ahead) / fortnight) % 4 != 3) ahead += fortnight;
	for (int type : {19, 20, 29}) {
		openActivity(client, type);
		client.savePicture(fmt::format("ranking {}", type));
	}
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'001, position).level = 900;
	player.state<localserver::SummoningState>().byDay[client.server().game().today()] = 200;
	player.state<localserver::LoveState>().flowers = 100'000;

	// Whoever stands there is shown after a tap.
	client.tap(*client.find("ranking1")->find("value"));
	client.pass(1);
	client.savePicture("the card of somebody loved");
	EXPECT_TRUE(client.shows("查看属性"));

	ahead += 1.1 * day;
	client.pass(3);
	std::set<int> gifts;
	int64_t golds = 0;
	for (const auto& letter : player.state<localserver::MailState>().mails) {
		gifts.insert(letter.goods.type);
		if (letter.text.find("促销排行") != std::string::npos) golds = letter.money.golds;
	}
	EXPECT_TRUE(gifts.contains(330'421)) << "for summoning";
	EXPECT_TRUE(gifts.contains(330'431)) << "for flowers";
	EXPECT_EQ(golds, 1000) << "for the pets' levels";
	const int title = player.sex == 0 ? 14 : 15;
	EXPECT_TRUE(player.state<localserver::TitleState>().titles.won.contains(title));
	the<Features>().open("title");
	client.pass(1);
	client.savePicture("a title with two gains");
	openActivity(client, 29);
	client.savePicture("the new titles");
	EXPECT_TRUE(client.shows(player.name + "(1服)"));
}
