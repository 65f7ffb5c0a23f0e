#include "modules/activities/activity/ActivityPages.h"
#include "core/CoreEvents.h"
#include "core/days.h"
#include "engine/base/Clock.h"
#include "engine/ui/ScrollView.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/Recharge.h"
#include "modules/activities/activity/PagePopup.h"
#include "modules/battle/fight/FightEvents.h"
#include "modules/pets/pet/offerLack.h"
#include "pieces/GoodsUseView.h"
#include "pieces/HomeIcons.h"
#include "player/BagUtils.h"
#include "tests/client/openActivity.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

constexpr double day = 24 * 3600;

/// Tops up so much at once.
void charge(GameClient& client, localserver::Player& player, int yuan) {
	constexpr int anyAmount = 99;
	static int orders = 0;
	ASSERT_TRUE(
	    localserver::credit(client.server().game(), {fmt::format("test{}", ++orders), player.id, anyAmount, yuan}));
}

} // namespace

/// Somebody who has paid a little looks at everything.
TEST(ActivityPages, AllAreWorthLookingAt) {
	GameClient client;
	auto& game = client.server().game();
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 60; });
	const auto types = localserver::activityTypes(game);
	for (int type : types) localserver::openActivity(game, type, 3);
	constexpr int thirtyYuan = 3;
	localserver::credit(game, player, thirtyYuan);
	client.pass(2);
	for (int type : types) {
		if (the<activity::ActivityPages>().isLink(type)) continue;
		the<Features>().open("activity", type);
		client.pass(1.6);
		client.savePicture(fmt::format("{}", type));
		EXPECT_FALSE(client.shows("这里暂时没有")) << type;
	}
}

TEST(ActivityPages, LaddersAreClimbedToTheEnd) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 30; });
	struct {
		int type, prizes, claim;
		const char* refusal;
		const char* results = "result";
	} ladders[] = {{5, 10, 30041, "礼包已经领取"},
	               {7, 10, 30061, "礼包已经领取"},
	               {22, 4, 30201, ""},
	               {26, 3, 30203, ""},
	               {4, 1, 30011, "礼包已经领取"},
	               {15, 5, 30151, "礼包已经领取"},
	               {16, 2, 39001, "已经领取了", "onLineResult"},
	               {35, 4, 30506, "礼包已经领取"},
	               {3, 1, 36601, "已经领取过该礼包", "acvContinuousResult"}};
	for (const auto& ladder : ladders) localserver::openActivity(client.server().game(), ladder.type, 2);
	charge(client, player, 1000);
	EXPECT_TRUE(localserver::pay(player, {.golds = 64'800}));
	client.pass(1);
	for (const auto& ladder : ladders) {
		SCOPED_TRACE(ladder.type);
		the<Features>().open("activity", ladder.type);
		client.pass(1.6);
		EXPECT_TRUE(the<Marks>().lit(fmt::format("activity.{}", ladder.type)));
		int taken = 0;
		for (; taken < 20; ++taken) {
			// Not all lists go to the next prize by themselves.
			if (!client.shows("领 取")) client.drag({320, 250}, {320, 650});
			if (!client.shows("领 取")) break;
			client.tap("领 取");
			client.pass(1.6);
		}
		EXPECT_GE(taken, ladder.prizes);
		EXPECT_EQ(the<Marks>().lit(fmt::format("activity.{}", ladder.type)), ladder.type == 3) << "other tabs wait";
		if (*ladder.refusal == 0) continue;
		MessageWriter again(ladder.claim);
		constexpr int first = 1;
		if (ladder.type == 5 || ladder.type == 7)
			again.write<"h">(first);
		else if (ladder.type == 15 || ladder.type == 35)
			again.write<"i">(first);
		else
			again.write<"c">(first);
		Orders orders{activity::activity_lang, ladder.results};
		orders.order({.message = again});
		client.waitForText(ladder.refusal);
		client.pass(3);
	}
}

TEST(ActivityPages, AFortnightBringsEveryActivity) {
	double days = 0;
	GameClient client{{}, {.clock = [&] { return 1'700'000'000 + days * day; }}};
	auto& game = client.server().game();
	std::map<int, int> seen;
	constexpr int vipWelfare = 9;
	for (; days < 14; ++days) {
		EXPECT_GT(localserver::secondsLeft(game, vipWelfare), 0) << "it is always there";
		int today = 0;
		for (int type : localserver::activityTypes(game)) {
			if (type == vipWelfare || localserver::secondsLeft(game, type) == 0) continue;
			++today;
			++seen[type];
		}
		EXPECT_GE(today, 5);
		EXPECT_LE(today, 9);
	}
	for (auto [type, count] : seen) EXPECT_LT(count, 14) << type;
	for (int type : {1, 3, 4, 5, 7, 10, 12, 14, 15, 16, 18, 22, 24, 25, 26, 32, 35, 38, 39, 40})
		EXPECT_TRUE(seen.contains(type)) << type;
}

TEST(ActivityPages, TheHolidaysAreThoseThatThePageNames) {
	constexpr double newYear = 1'767'196'800;
	constexpr int holidays = 45;
	double days = 0;
	GameClient client{{}, {.clock = [&] { return newYear + days * day; }}};
	localserver::Player player;
	for (auto [date, runs] : {std::pair{19.9, false}, {20.1, true}, {49.9, true}, {50.1, false}}) {
		days = date;
		EXPECT_EQ(localserver::secondsLeft(client.server().game(), player, holidays) > 0, runs) << date;
	}
}

TEST(ActivityPages, TheFirstPlacesOfASeasonWinPrizes) {
	double days = 0;
	auto clock = [&] { return the<Clock>().now() + days * day; };
	GameClient client{{}, {.idleBattles = false, .calendar = false, .clock = clock}};
	auto& player = client.enterReady();
	openActivity(client, 38);
	charge(client, player, 5000);
	openActivity(client, 38);
	EXPECT_TRUE(client.shows("我的排名：1"));
	client.savePicture("first place");
	days = 1.1;
	client.pass(3);
	const auto& mail = player.state<localserver::MailState>().mails.front();
	EXPECT_EQ(mail.goods.type, 330'401);
}

TEST(ActivityPages, ARefusedRedPacketCanBeTriedAgain) {
	GameClient client;
	auto& player = client.enterReady();
	openActivity(client, 14);
	client.tap("拆红包");
	client.waitForText("红包还不能领取");
	charge(client, player, 1000);
	client.pass(1.5);
	EXPECT_TRUE(client.shows("红包可领取")) << "the open page knows of the top-up";
	client.server().faults().refuse(30121, 13);
	client.tap("拆红包");
	client.waitForText("还不能领取返利");
	client.pass(0.3);
	client.server().faults().clear();
	const int golds = player.golds;
	client.tap("拆红包");
	client.waitForText("恭喜您获得充值600钻石的返利");
	client.savePicture("opened");
	EXPECT_GT(player.golds, golds);
	client.tap("确 认");
	client.pass(3);
	EXPECT_TRUE(client.shows("红包可领取")) << "the next one";
}

TEST(ActivityPages, TheGiftOfTheDayLeadsOnToTheOthers) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 30; });
	charge(client, player, 1000);
	openActivity(client, 18);
	the<Features>().open("town");
	client.pass(1);
	fire(GlobalEventType::OFFLINE_REPORT_READ);
	client.pass(1);
	client.tap("achBtn");
	client.pass(2);
	EXPECT_FALSE(the<activity::PagePopup>().isShown());
	EXPECT_TRUE(client.shows("首充三日豪礼")) << "where the next gift waits";
	client.tap("每日充值");
	client.pass(1);
	EXPECT_TRUE(client.find("ached"));
	client.tap("backBtn");
	client.pass(1);
	EXPECT_FALSE(the<activity::PagePopup>().isShown()) << "home again";
}

TEST(ActivityPages, TheLastGiftForSingleTopUpsLeadsOnToo) {
	GameClient client;
	auto& player = client.enterReady();
	openActivity(client, 32);
	charge(client, player, 1000);
	client.pass(1.5);
	constexpr int gifts = 4;
	for (int gift = 0; gift < gifts; ++gift) {
		client.tap("achBtn");
		client.pass(2);
	}
	EXPECT_TRUE(client.shows("首充三日豪礼")) << "where the next gift waits";
	client.tap("单笔豪礼");
	client.pass(3);
	EXPECT_TRUE(client.shows("这里暂时没有可领取的奖励"));
}

TEST(ActivityPages, AMonthCardBringsWhatItsPageShows) {
	GameClient client;
	auto& player = client.enterReady();
	the<Features>().open("activity", 6);
	client.pass(1.5);
	EXPECT_TRUE(client.shows("购买月卡福利多多"));
	constexpr int monthCard = 1;
	EXPECT_TRUE(localserver::credit(client.server().game(), player, monthCard));
	client.pass(1.5);
	EXPECT_TRUE(client.shows("剩余时间"));
	EXPECT_TRUE(localserver::has(player, 61'001, 50));
}

TEST(ActivityPages, OneLargeTopUpPaysBothOfItsGifts) {
	GameClient client;
	auto& player = client.enterReady();
	openActivity(client, 35);
	charge(client, player, 1000);
	client.pass(1.5);
	client.tap("领 取");
	client.pass(1);
	EXPECT_TRUE(localserver::has(player, 63'001, 50));
	EXPECT_TRUE(localserver::has(player, 61'001, 100));
}

TEST(ActivityPages, TheBigWheelKeepsItsTabs) {
	GameClient client;
	client.enterReady([](localserver::Player& role) { role.level = 60; });
	openActivity(client, 8);
	EXPECT_TRUE(client.shows("首充")) << "the tabs are there, whatever the hub was opened at";
}

TEST(ActivityPages, AGiftShowsItselfOnceUnlessThePlayerHasEnough) {
	GameClient client;
	client.enterReady([](localserver::Player& role) { role.level = 30; });
	openActivity(client, 18);
	the<Features>().open("town");
	client.pass(1);
	fire(GlobalEventType::OFFLINE_REPORT_READ);
	client.pass(1);
	client.savePicture("by itself");
	EXPECT_TRUE(the<activity::PagePopup>().isShown());
	client.tap("checkBtn");
	client.tap("closeBtn");
	client.pass(0.5);
	fire(GlobalEventType::OFFLINE_REPORT_READ);
	client.pass(0.5);
	EXPECT_FALSE(the<activity::PagePopup>().isShown());
}

TEST(ActivityPages, TheFundPaysWhoHasGrown) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 45;
		role.vip = 2;
	});
	openActivity(client, 10);
	client.tap("购  买");
	client.waitForText("钻石不足");
	localserver::earn(player, {.golds = 10'000});
	client.pass(1);
	client.tap("购  买");
	client.pass(1.5);
	EXPECT_LT(player.golds, 2000);
	const int before = player.golds;
	for (int prize = 0; prize < 2; ++prize) {
		client.tap("领 取");
		client.pass(1.5);
	}
	EXPECT_EQ(player.golds, before + 3000 + 5000);
	EXPECT_FALSE(client.shows("领 取"));
}

TEST(ActivityPages, TheFundStaysWithItsBuyers) {
	double days = 0;
	auto clock = [&] { return the<Clock>().now() + days * day; };
	GameClient client{{}, {.idleBattles = false, .calendar = false, .clock = clock}};
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 20;
		role.vip = 2;
		role.golds = 10'000;
	});
	openActivity(client, 10);
	client.tap("购  买");
	client.pass(1);
	client.tap("领 取");
	client.pass(1);
	player.level = 40;
	days = 1.5;
	the<Features>().open("town");
	client.pass(1);
	the<Features>().open("activity");
	client.pass(1);
	const int before = player.golds;
	client.tap("领 取");
	client.pass(1);
	EXPECT_EQ(player.golds, before + 5000);
}

TEST(ActivityPages, ANewDayRenewsTheOpenPage) {
	GameClient client({.clock = midnightOf(dayOf(1'700'000'000) + 1) - 60});
	auto& player = client.enterReady();
	openActivity(client, 12);
	charge(client, player, 1000);
	client.pass(1);
	client.tap("领取奖励");
	client.pass(1);
	EXPECT_FALSE(client.shows("未达成"));
	client.pass(60);
	EXPECT_TRUE(client.shows("未达成"));
}

TEST(ActivityPages, NobodyIsLedAwayFromThePrizeThatIsLookedAt) {
	GameClient client;
	client.enterReady();
	openActivity(client, 5);
	auto list = std::static_pointer_cast<ScrollView>(client.find("prizes"));
	client.drag({320, 250}, {320, 600});
	client.pass(1);
	const float looked = list->offset().y;
	ASSERT_GT(looked, 100);
	fire(ASK_ANEW);
	client.pass(2);
	EXPECT_EQ(list->offset().y, looked);
}

TEST(ActivityPages, ATaskOfTheSevenDaysIsMarkedWhenItIsDone) {
	GameClient client;
	auto& player = client.enterReady();
	openActivity(client, 41);
	EXPECT_TRUE(client.shows("2023/11/15~2023/11/16")) << "the days of China";
	client.tap("领 取");
	client.pass(1);
	EXPECT_FALSE(the<Marks>().lit("activity.41"));
	charge(client, player, 1000);
	client.pass(1.5);
	EXPECT_TRUE(the<Marks>().lit("activity.41"));
	client.tap("活动任务");
	client.tap("领 取");
	client.pass(1);
	EXPECT_TRUE(localserver::has(player, 920'000, 20));
}

/// Its first levels count also when it looks at the tasks only then.
TEST(ActivityPages, TheSevenDaysBeginWithTheRole) {
	double days = 0;
	GameClient client{{}, {.idleBattles = false, .clock = [&] { return the<Clock>().now() + days * day; }}};
	auto& game = client.server().game();
	auto& player = client.enterReady([](localserver::Player& role) { role.level = 4; });
	constexpr int sevenDays = 41;
	the<Features>().open("activity", sevenDays);
	client.pass(1);
	client.tap("领 取");
	client.pass(1);
	EXPECT_TRUE(the<Marks>().lit("activity.41"));
	EXPECT_GT(localserver::secondsLeft(game, player, sevenDays), 6 * day);
	days = 5;
	EXPECT_GT(localserver::secondsLeft(game, player, sevenDays), day);
	days = 7;
	EXPECT_EQ(localserver::secondsLeft(game, player, sevenDays), 0);
}

TEST(ActivityPages, MissingMaterialsLeadToWhereTheyAreSold) {
	GameClient client;
	client.enterReady();
	constexpr int small = 1021, medium = 1022;
	pet::offerGoods(small);
	client.answer("可以通过商城", "走起");
	client.waitForText("小瓶潮露");
	pet::offerGoods(medium);
	client.waitForText("中瓶潮露不足：打地图会掉落");
	openActivity(client, 21);
	pet::offerGoods(medium);
	client.answer("可以通过全民进化活动获得", "走起");
	client.waitForText("缺什么材料");
}

TEST(ActivityPages, ShardsAreExchangedUpToTheLimit) {
	GameClient client;
	auto& player = client.enterReady();
	openActivity(client, 41);
	localserver::give(player, 920'000, 25);
	client.tap("神兽兑换");
	client.pass(1);
	client.tap("10");
	client.pass(0.5);
	client.tap("most");
	client.tap("兑换");
	client.pass(1);
	EXPECT_TRUE(localserver::has(player, 920'000, 5));
	EXPECT_FALSE(localserver::has(player, 920'000, 6)) << "two exchanges of ten";
	client.tap("backBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("七天豪礼")) << "the way back leads to the seven days";
}

TEST(ActivityPages, ShardsThatComeLaterAreExchangedFromTheBag) {
	GameClient client;
	auto& player = client.enterReady([](localserver::Player& role) {
		role.state<localserver::BagState>().items.clear();
		localserver::put(role, 920'000, 12);
	});
	client.pass(0.5);
	the<GoodsUseView>().updateView(*BagUtils::findInBag(920'000));
	client.pass(0.5);
	client.tap("使 用");
	client.pass(1);
	client.tap("10");
	client.pass(0.5);
	client.tap("兑换");
	client.pass(1);
	EXPECT_FALSE(localserver::has(player, 920'000, 3)) << "one exchange of ten";
}

TEST(ActivityPages, DailyPrizesAreDoubledOnWeekends) {
	// A Saturday in China.
	GameClient client({.clock = 1'700'300'000});
	auto& player = client.enterReady();
	openActivity(client, 12);
	charge(client, player, 1000);
	openActivity(client, 12);
	client.tap("领取奖励");
	client.pass(1);
	EXPECT_TRUE(localserver::has(player, 61'001, 400)) << "the page tells of 200";
	fire(HOME_SEEN);
	client.pass(1);
	EXPECT_TRUE(the<HomeIcons>().shows(HomeIcon::Doubled));
}
