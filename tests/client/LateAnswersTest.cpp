#include "core/CoreEvents.h"
#include "localserver/contests/pointsContest/PointsContest.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/stage/Stages.h"
#include "localserver/social/quiz/Quiz.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "modules/contests/pointsContest/PointsShopView.h"
#include "modules/items/equip/EquipStrengthView.h"
#include "modules/items/equip/RefineView.h"
#include "modules/social/quiz/AnswerShopView.h"
#include "pieces/EquipFireUtils.h"
#include "player/BagController.h"
#include "player/BagEvents.h"
#include "tests/client/openActivity.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// Whoever presses buttons while answers are on their way pays nothing that wasn't shown.
class LateAnswers : public testing::Test {
protected:
	GameClient client;
	localserver::Player& player = client.enterReady([](localserver::Player& role) {
		role.level = 120;
		role.golds = 5000;
		role.honour = 5000;
		localserver::put(role, localserver::contestMedal, 5000);
		role.state<localserver::QuizState>().points = 5000;
	});
};

} // namespace

TEST_F(LateAnswers, OtherOffersAreNotBoughtUnseen) {
	struct Shop {
		std::function<void()> open;
		const char *refresh, *question;
		int refreshPrice;
		std::function<int64_t()> money;
	};
	const Shop shops[] = {{[&] {
		                       the<Features>().open("arena");
		                       client.waitForText("荣誉商城");
		                       client.tap("荣誉商城");
	                       },
	                       "refreshBtn", "刷新荣誉商店", 50, [&] { return player.honour; }},
	                      {[] { open<pointsContest::PointsShopView>(); }, "refreshBtn", "进行刷新", 0,
	                       [&] { return localserver::countOf(player, localserver::contestMedal); }},
	                      {[] { open<quiz::AnswerShopView>(); }, "refreshBtn", "进行刷新", 5,
	                       [&] { return player.state<localserver::QuizState>().points; }}};
	localserver::pointsContestOf(client.server().game(), player).points = 1000;
	auto spentOn = [&](const Shop& shop, const std::function<void()>& deed) {
		const auto before = shop.money();
		deed();
		return before - shop.money();
	};
	auto buy = [&] {
		client.tap(*client.find("buyBtn"));
		client.pass(1);
		if (client.shows("是否购买此商品")) client.answer("是否购买此商品");
		client.pass(1);
	};
	for (const auto& shop : shops) {
		SCOPED_TRACE(shop.question);
		shop.open();
		client.pass(1);
		auto buyWhileOthersCome = [&] {
			client.tap(shop.refresh);
			client.answer(shop.question);
			buy();
		};
		// By chance the same offer stands there again, and is rightly bought; but not time after time.
		constexpr int most = 6;
		int bought = 0;
		while (bought < most && spentOn(shop, buyWhileOthersCome) > shop.refreshPrice) ++bought;
		EXPECT_LT(bought, most);
		EXPECT_GT(spentOn(shop, buy), 0) << "what stands there now can be bought";
	}
}

TEST_F(LateAnswers, NoNextStepIsPaidBeforeItsPriceIsSeen) {
	player.coins = 100'000'000;
	for (int goods : {61001, 61004, 65001, 65003, 10'401, 10'403}) localserver::put(player, goods, 2000);
	for (const auto& row : Config::Goods)
		if (row.type == 1 && !row.fashion && row.color == 3 && row.lv == 100) localserver::put(player, row.goods_type);
	player.state<localserver::FashionState>().costumes[5] = {};
	player.state<localserver::FashionState>().worn = 5;
	player.state<localserver::StageState>().platforms[0].level = 1;
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(0.5);
	const auto pieces = EquipFireUtils::getBagEquip();
	const auto piece = *std::ranges::max_element(pieces, {}, &GoodsVo::color);
	auto openTab = [&](const char* feature, const char* tab) {
		the<Features>().open(feature);
		client.pass(1);
		client.tap(tab);
	};
	struct Step {
		std::function<void()> open;
		const char* button;
		/// The question for what the next step takes.
		int price;
	};
	const Step steps[] = {{[&] { open<equip::EquipStrengthView>(piece); }, "strengthBtn", 16021},
	                      {[&] { open<equip::RefineView>(piece); }, "refineBtn", 16081},
	                      {[&] { openTab("fashion", "强 化"); }, "strengthenBtn", 61505},
	                      {[&] { openTab("fashion", "升 星"); }, "upstarBtn", 61506},
	                      {[&] { the<Features>().open("stage", 1); }, "growBtn", 61220},
	                      {[&] { openTab("stage", "升 星"); }, "growBtn", 61230}};
	for (const auto& step : steps) {
		SCOPED_TRACE(step.price);
		step.open();
		client.pass(1.5);
		auto coins = player.coins;
		client.server().faults().delay(step.price, 1.5);
		client.tap(step.button);
		client.waitFor([&] { return player.coins < coins; }, "the first step");
		coins = player.coins;
		for (int i = 0; i < 8; ++i) {
			client.pass(0.1);
			client.tap(step.button);
		}
		client.pass(1.5);
		EXPECT_EQ(player.coins, coins);
		client.server().faults().clear();
		client.tap(step.button);
		client.pass(1);
		EXPECT_LT(player.coins, coins) << "once it was seen, it can be paid";
	}
}

TEST_F(LateAnswers, WhatMovesUnderTheFingerIsNotBought) {
	auto buyTwice = [&](const std::function<int()>& spent) {
		const auto isButton = [](const Node& node) { return node.name() == "buyBtn"; };
		const Vec2 place = client.find("offers")->search(isButton)->toScreen({20, 20});
		client.tap(place);
		int first = 0;
		client.waitFor([&] { return (first = spent()) > 0; }, "the purchase");
		for (int i = 0; i < 5; ++i) {
			client.tap(place);
			client.pass(0.1);
		}
		client.pass(1);
		EXPECT_EQ(spent(), first);
		client.tap(place);
		client.pass(1);
		EXPECT_GT(spent(), first) << "once it was seen, it can be bought";
	};
	player.vip = 5;
	openActivity(client, 17);
	buyTwice([&] { return 5000 - player.golds; });
	the<Features>().open("arena");
	client.waitForText("荣誉商城");
	client.tap("荣誉商城");
	client.pass(1);
	buyTwice([&] { return 5000 - player.honour; });
}

TEST_F(LateAnswers, WhoLeavesAFreeTurnPaysForNoneUnasked) {
	struct Wheel {
		int activity, state, freeTurns;
		const char* question;
	};
	for (const Wheel& wheel : {Wheel{8, 30070, 3, "是否花费50钻石"}, {31, 30380, 1, "是否消耗100钻石"}}) {
		openActivity(client, wheel.activity);
		for (int i = 1; i < wheel.freeTurns; ++i) {
			client.tap("start");
			client.pass(6);
		}
		// Its answer comes while the player is elsewhere.
		client.tap("start");
		client.pass(0.02);
		the<Features>().open("town");
		client.pass(0.6);
		client.server().faults().delay(wheel.state, 0.5, 1);
		the<Features>().open("activity", wheel.activity);
		client.pass(0.1);
		const int golds = player.golds;
		client.tap("start");
		client.pass(1.5);
		EXPECT_EQ(player.golds, golds);
		client.answer(wheel.question, "取 消");
	}
}

TEST_F(LateAnswers, OpponentsChangeWhileTheyAreAskedFor) {
	the<Features>().open("pointsContest");
	client.pass(1);
	back();
	client.server().faults().delay(56001, 1, 1);
	client.server().faults().delay(56002, 2, 1);
	the<Features>().open("pointsContest");
	client.pass(0.3);
	client.tap("btn_shuaxin");
	client.pass(3);
	EXPECT_EQ(localserver::pointsContestOf(client.server().game(), player).refreshed.used(client.server().game()), 1);
	EXPECT_TRUE(client.find("pos1"));
}

TEST_F(LateAnswers, WhatWasWonIsToldOnceThoughTheLinkBroke) {
	auto& links = the<GameNet>();
	auto& events = the<GlobalEventSystem>();
	Binding cut;
	struct {
		const char* behind;
		std::function<void()> disturb;
		bool isTold;
	} const cases[] = {
	    {"the order", [&] { client.server().faults().silence(19003, 1); }, true},
	    {"its answer", [&] { cut = events.Bind(ORDER_ANSWERED, [&](int) { links.DisconnectSocket(); }); }, false},
	    {"the news",
	     [&] { cut = events.Bind(GlobalEventType::GOODS_GIVEN, [&](const auto&) { links.DisconnectSocket(); }); },
	     true}};
	for (const auto& test : cases) {
		SCOPED_TRACE(test.behind);
		localserver::sendMail(client.server().game(), player, {.text = "多谢帮忙", .goods = {.type = 1005, .num = 10}});
		the<Features>().open("mail");
		client.pass(1);
		test.disturb();
		client.tap("领 取");
		client.pass(1);
		cut = {};
		EXPECT_EQ(client.shows("微型能量水晶x10"), test.isTold);
		if (links.IsGameConnected()) client.server().faults().closeLinks();
		client.pass(5);
		client.answer("您已经断开连接");
		client.pass(2);
		EXPECT_NE(client.shows("微型能量水晶x10"), test.isTold);
		client.pass(5);
	}
}
