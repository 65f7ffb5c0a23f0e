#include "localserver/battle/campaign/Campaign.h"
#include "core/display.h"
#include "engine/scene/Label.h"
#include "launch/GameContrl.h"
#include "localserver/battle/plunder/Plunder.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/battle/campaign/CopyController.h"
#include "modules/battle/fight/FightController.h"
#include "modules/battle/fight/FightEvents.h"
#include "modules/battle/plunder/PlunderController.h"
#include "player/BagController.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"
#include "ui/Marks.h"

#include <gtest/gtest.h>

using namespace mirevale;
using localserver::CampaignState;

namespace {

/// Somebody who has come as far as 望潮角, the fifth town by the sea, and rests two towns before it.
class Campaign : public testing::Test {
protected:
	static void settle(localserver::Player& role) {
		role.level = 130;
		role.golds = 1000;
		role.scene = 124;
		role.state<CampaignState>().beaten = 125;
	}
	void openList() {
		client.tap("Button_4");
		client.pass(0.5);
	}
	/// Taps a widget of a town's card.
	void tap(std::string_view town, int tag) {
		auto card = client.find(town)->parent();
		client.tap(*card->find(tag));
		client.pass(0.5);
	}
	void strengthen() {
		for (int place = 2; place <= 6; ++place) addPet(player, 600'003, place);
		for (auto& pet : player.state<localserver::PetState>().pets) {
			pet.level = 400;
			pet.star = 7;
		}
	}
	auto& campaign() { return the<campaign::CopyController>().campaign; }
	bool announced() { return player.state<CampaignState>().announced != nullptr; }

	static constexpr int boss = 38, area = 99;
	GameClient client;
	localserver::Player& player = client.enterReady(settle);
};

} // namespace

TEST_F(Campaign, TheWorldLeadsToTheTownsOfARegion) {
	openList();
	for (auto text :
	     {"汐屿", "望潮角", "Lv.121~Lv.125", "追渔船的逐虹", "晾网滩", "挑战以上地图BOSS胜利后开启下一地图"})
		EXPECT_TRUE(client.shows(text)) << text;
	client.savePicture("towns");
	client.tap("backBtn");
	client.pass(0.5);
	client.savePicture("world");
	client.tap("烬原");
	client.waitForText("击败上一地图所有BOSS后开放");
	client.tap("云深处");
	client.waitForText("尚未开放，敬请期待");
	client.tap("青麓");
	client.pass(3);
	EXPECT_TRUE(client.shows("岚门"));
	EXPECT_FALSE(client.shows("挑战以上地图BOSS胜利后开启下一地图"));
	client.savePicture("first region");
}

TEST_F(Campaign, ATapMovesTheIdleBattleAndThenCallsTheBoss) {
	openList();
	tap("贝壳巷", area);
	EXPECT_EQ(player.scene, 125);
	EXPECT_FALSE(announced());
	openList();
	client.savePicture("moved");
	EXPECT_EQ(campaign()->current_map, 125);
	// Whoever has gone home before the answer isn't fetched back.
	client.tap(*client.find("贝壳巷")->parent()->find(area));
	client.tap("Button_1");
	client.pass(1);
	EXPECT_TRUE(client.find("town/mainUI.xml"));
	EXPECT_TRUE(announced());

	// One try isn't enough for a fight and a sweep.
	player.vip = 1;
	strengthen();
	the<campaign::CopyController>().challenge(126);
	for (int i = 0; i < 5; ++i) {
		client.pass(0.4);
		the<campaign::CopyController>().sweep(125);
	}
	client.pass(0.5);
	EXPECT_TRUE(announced());
	client.waitFor([&] { return !announced(); }, "the next battle", 60);
	client.pass(1);
	EXPECT_EQ(player.state<CampaignState>().beaten, 125);
}

TEST_F(Campaign, TheWayToABetterTownIsMarkedUntilThePlayerKnowsIt) {
	strengthen();
	the<PetController>().pets.ask();
	auto isMarked = [&] {
		client.pass(1);
		fire(GlobalEventType::COPY_RATE, the<fight::FightController>().rate.emplace(100));
		return the<Marks>().lit("campaign");
	};
	EXPECT_TRUE(isMarked());
	for (int town : {126, 125}) {
		the<campaign::CopyController>().choose(town);
		EXPECT_FALSE(isMarked()) << town;
	}
	the<GameContrl>().logout();
	client.waitForText("进入游戏");
	client.logIn();
	client.waitForGame();
	EXPECT_FALSE(isMarked()) << "the next day";
}

TEST_F(Campaign, SlowFingersTapATownButHeldOnesDoNot) {
	openList();
	const engine::Vec2 town = client.find("贝壳巷")->toScreen({});
	client.drag(town, town, 1);
	client.drag(town, town + engine::Vec2{60, 0});
	client.pass(0.5);
	EXPECT_EQ(player.scene, 124);
	client.drag(town, town, 0.5);
	client.pass(0.5);
	EXPECT_EQ(player.scene, 125);
}

TEST_F(Campaign, TriesAreUsedUpBoughtAndTakenFromTickets) {
	openList();
	constexpr int tries = 32;
	auto shown = [&] { return the<Display>().UI_GROUP->find<Label>(tries)->text(); };
	EXPECT_EQ(shown(), "5");
	player.vip = 1;
	the<RoleController>().model.mainRole->vip_level = 1;
	openList();
	client.savePicture("sweeps");
	tap("贝壳巷", boss);
	EXPECT_TRUE(client.shows("战斗胜利"));
	client.savePicture("swept");
	for (int i = 0; i < 3; ++i) {
		client.tap("继续扫荡");
		client.pass(1);
	}
	// Whoever has gone elsewhere before the answer is told in passing.
	client.server().faults().delay(12105, 0.5, 1);
	client.tap("继续扫荡");
	client.tap("Button_1");
	EXPECT_TRUE(client.waitForText("扫荡BOSS：经验＋"));
	EXPECT_FALSE(client.shows("继续扫荡"));
	openList();
	EXPECT_EQ(shown(), "0");

	// Tickets come next, one for each sweep, and nothing goes out when the player thinks better of it.
	tap("贝壳巷", boss);
	client.answer("您还有3张BOSS挑战劵");
	client.pass(1);
	const int64_t coins = player.coins;
	client.tap("继续扫荡");
	client.answer("您还有2张BOSS挑战劵", "取 消");
	client.pass(1);
	EXPECT_EQ(player.coins, coins);
	EXPECT_TRUE(take(player, 10001, 2));
	EXPECT_FALSE(has(player, 10001));
	the<BagController>().askFor(LOCATION_BAG);
	client.pass(1);
	tap("贝壳巷", boss);
	client.waitForText("挑战次数不足");

	player.golds = 25;
	client.tap("购买次数");
	client.answer("是否消耗20钻石");
	client.pass(1);
	EXPECT_EQ(player.golds, 5);
	EXPECT_EQ(shown(), "1");
	client.tap("购买次数");
	client.answer("是否消耗40钻石");
	client.waitForText("钻石不足");
	EXPECT_EQ(shown(), "1");

	client.pass(5);
	client.server().game().answer(12002, [](localserver::Player&, MessageReader& in, MessageWriter& out) {
		auto [map, kind] = in.read<"hc">();
		out.write<"hcci">(map, kind, 0, 15);
	});
	the<campaign::CopyController>().challenge(player.scene);
	client.waitForText("现在还不行");
}

TEST_F(Campaign, PlayersOnTheSameMapArePlundered) {
	auto open = [&] {
		the<Features>().open("plunder");
		client.pass(0.5);
	};
	open();
	EXPECT_TRUE(client.shows("抢夺次数：5次"));
	const auto& list = the<plunder::PlunderController>().area->roleList;
	ASSERT_FALSE(list.empty());
	auto& victim = *client.server().game().people.find(list.front().key.id);
	victim.level = 326;
	client.tap("查 询");
	client.answer("是否消耗500钻石");
	client.pass(0.5);
	EXPECT_EQ(player.golds, 500);
	ASSERT_TRUE(client.shows(victim.name));
	EXPECT_TRUE(client.shows("Lv.326"));
	client.savePicture("strangers");

	strengthen();
	const int64_t coins = player.coins, owned = victim.coins;
	auto attack = [&] { client.tap(*client.find(victim.name)->parent()->find("head")); };
	attack();
	client.waitForText("下一场将进行掠夺", 20);
	client.savePicture("on the way");
	// What the fight brings is told when it ends, not before.
	open();
	EXPECT_TRUE(client.shows("抢夺次数：5次"));
	client.waitForText("抢夺次数：4次", 120);
	EXPECT_GT(player.coins, coins);
	EXPECT_EQ(victim.coins, owned - (player.coins - coins));
	client.waitForText(fmt::format("抢到{}金币", owned - victim.coins));
	client.savePicture("robbed");
	attack();
	client.waitForText("玩家被保护中");
}

TEST_F(Campaign, OtherNeighboursAreOthers) {
	the<Features>().open("plunder");
	client.pass(0.5);
	const auto& seen = player.state<localserver::PlunderState>().seen;
	const auto before = seen;
	player.coins = 1'000'000;
	client.tap("refreshBtn");
	client.answer("金币刷新当前列表");
	client.pass(0.5);
	EXPECT_LT(player.coins, 1'000'000);
	for (int id : before) EXPECT_FALSE(std::ranges::count(seen, id)) << id;
}

TEST_F(Campaign, RevengeTakesTheLetterWithIt) {
	auto& robber = *client.server().game().people.all().back();
	sendMail(client.server().game(), player, {.text = "多谢款待！" + revengeTag(robber)});
	client.pass(0.5);
	auto open = [&] {
		the<Features>().open("mail");
		client.pass(0.5);
	};
	open();
	// Without fights left it is refused, and the letter stays.
	auto& mails = player.state<localserver::MailState>().mails;
	const size_t letters = mails.size();
	robber.state<localserver::PlunderState>().safeUntil = client.server().game().now() + 60;
	client.tap("复 仇");
	client.waitForText("玩家被保护中");
	EXPECT_EQ(mails.size(), letters);

	client.pass(70);
	client.tap("复 仇");
	client.waitForText("下一场将进行掠夺", 20);
	EXPECT_EQ(mails.size(), letters - 1);

	// Somebody else is quicker, which costs nothing.
	robber.state<localserver::PlunderState>().safeUntil = client.server().game().now() + 60;
	client.waitForText("没有打成", 20);
	the<Features>().open("plunder");
	EXPECT_TRUE(client.waitForText("抢夺次数：5次"));
}

TEST(NewCampaign, TheFirstBossOpensTheSecondTown) {
	GameClient client;
	auto& player =
	    client.enterReady([](auto& role) { role.template state<localserver::PetState>().pets[0].level = 5; });
	client.tap("Button_4");
	client.pass(0.5);
	client.savePicture("first town");
	client.tap("挑 战");
	client.waitForText("接下来将挑战 芽溪 守关BOSS", 20);
	client.waitFor([&] { return player.state<CampaignState>().beaten == 100; }, "the boss", 60);
	// The client learns it when it has seen the fight.
	EXPECT_EQ(the<campaign::CopyController>().campaign->last_map(), 100);
	client.waitFor([&] { return the<campaign::CopyController>().campaign->last_map() == 101; }, "the second town", 100);
	client.tap("Button_4");
	client.waitForText("晒谷坪");
	client.savePicture("second town");
}

TEST(Robbers, ComeWhileThePlayerIsAwayAndLeaveTheirNames) {
	GameClient client{{}, {}};
	auto& player = client.enterReady([](auto& role) {
		role.level = 25;
		// It is time for a visit.
		role.template state<localserver::PlunderState>().nextVisit = 1;
	});
	const auto& mails = player.state<localserver::MailState>().mails;
	const auto robbed = [&] { return mails.front().text.find("[revenge]") != std::string::npos; };
	client.pass(60);
	EXPECT_FALSE(robbed()) << "the player looks on";
	auto& campaign = player.state<CampaignState>();
	campaign.fought = campaign.asked = client.server().game().now() - 3600;
	client.waitFor(robbed, "a robber", 60);
	client.waitForText("离线战斗报告");
	client.tap("closeBtn");

	// Who was robbed is safe for a while, unless it attacks others.
	the<Features>().open("plunder");
	client.waitForText("保护状态中：00:");
	client.pass(0.5);
	client.savePicture("protected");
	client.tap("head");
	client.answer("对其他玩家进行pk将取消保护状态");
	client.waitForText("下一场将进行掠夺", 20);
	EXPECT_EQ(player.state<localserver::PlunderState>().safeUntil, 0);
}
