#include "localserver/daily/heroReturn/HeroReturn.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/Recharge.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(HeroReturn, WelcomesWhoWasAwayForLong) {
	GameClient client;
	auto& game = client.server().game();
	auto& player = client.enterReady([&](localserver::Player& role) {
		role.golds = 1000;
		role.state<localserver::LedgerState>().days = {game.today() - 9};
	});
	client.pass(3);
	EXPECT_EQ(player.state<localserver::HeroReturnState>().awayDays, 9);
	the<Features>().open("activity", 36);
	client.pass(2);
	client.savePicture("gifts");
	EXPECT_TRUE(client.shows("离开了9天"));
	EXPECT_TRUE(client.shows("第1天"));
	const int golds = player.golds;
	client.tap("领 取");
	client.pass(2);
	EXPECT_GT(player.golds, golds);
	EXPECT_FALSE(client.find("领 取")) << "tomorrow's gift waits";

	client.tap("每日任务");
	client.pass(2);
	client.savePicture("tasks");
	client.tap("充值有礼");
	client.pass(1);
	client.savePicture("charges");
	EXPECT_FALSE(client.find("btn_get_single"));
	ASSERT_TRUE(localserver::credit(game, player, 3));
	client.pass(1);
	EXPECT_TRUE(client.find("btn_get_single")) << "a payment is seen at once";
	client.tap("特惠购买");
	client.pass(1);
	client.savePicture("offers");
	const auto charms = countOf(player, 61'003);
	client.tap("160");
	client.tap("160");
	client.pass(1);
	EXPECT_EQ(countOf(player, 61'003), charms + 10);
	client.tap("充值有礼");
	client.pass(1);
	client.tap("btn_get_single");
	client.pass(2);
	EXPECT_TRUE(player.state<localserver::HeroReturnState>().charges.contains(1));
}

TEST(HeroReturn, TheFeastAfterAMergerIsOneOfItsOwn) {
	GameClient client;
	auto& player = client.enterReady();
	openActivity(client.server().game(), 37, 5);
	client.pass(2);
	the<Features>().open("activity", 37);
	client.pass(2);
	client.savePicture("feast");
	EXPECT_TRUE(client.shows("节日活动"));
	EXPECT_FALSE(client.shows("离开了"));
	client.tap("领 取");
	client.pass(1);
	EXPECT_TRUE(player.state<localserver::MergerFeastState>().days.contains(1));
	EXPECT_TRUE(player.state<localserver::HeroReturnState>().days.empty());
}
