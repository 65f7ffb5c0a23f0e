#include "core/CoreEvents.h"
#include "localserver/challenges/teamBattle/TeamBattle.h"
#include "localserver/challenges/tower/Tower.h"
#include "localserver/challenges/trial/Trial.h"
#include "localserver/challenges/twoArmies/TwoArmies.h"
#include "localserver/challenges/worldBoss/WorldBoss.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/title/Titles.h"
#include "modules/battle/fight/FightView.h"
#include "modules/challenges/challenges/Mode.h"
#include "modules/challenges/twoArmies/TwoArmiesResultItem.h"
#include "modules/challenges/worldBoss/WorldBossRankView.h"
#include "modules/challenges/worldBoss/WorldBossView.h"
#include "playback/ReplayView.h"
#include "tests/support/GameClient.h"
#include "tests/support/Neighbour.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// Seconds since 1970 at an hour of a Tuesday in China.
constexpr double tuesday(double hour) {
	// Midnight of 14 November 2023 there.
	return 1'699'891'200 + hour * 3600;
}

/// A trainer with a team of six.
void grow(localserver::Player& role, int level) {
	role.level = level;
	role.golds = 5000;
	for (int i = 0; i < 6; ++i) {
		auto& pet = localserver::addPet(role, 600'003 + 3 * i, i + 1);
		pet.level = level;
		pet.star = 4;
	}
	auto& pets = role.state<localserver::PetState>().pets;
	if (pets[0].type == role.starter) pets[0].position = 0;
}

struct ChallengeClient : GameClient {
	explicit ChallengeClient(double time, int level = 120, int vip = 0)
	    : GameClient({.clock = time})
	    , player(enterReady([&](localserver::Player& role) {
		    grow(role, level);
		    role.vip = vip;
	    })) {}
	void open(const char* feature) {
		the<Features>().open(feature);
		pass(1);
	}
	template <class State>
	State& state() {
		return server().game().state<State>();
	}
	localserver::Player& player;
};

} // namespace

TEST(Challenges, TheHubTellsWhatRunsNow) {
	ChallengeClient client(tuesday(12.05));
	struct {
		int mode;
		double time;
		bool runs;
	} const cases[] = {{2, tuesday(12.1), true},        {2, tuesday(11.9), false},      {2, tuesday(18), true},
	                   {8, tuesday(20.5), true},        {8, tuesday(24 + 20.5), false}, {7, tuesday(24 + 20.5), true},
	                   {4, tuesday(5 * 24 + 21), true}, {4, tuesday(21), false},        {9, tuesday(12), false},
	                   {1, tuesday(16.05), true},       {1, tuesday(16.1), false}};
	for (const auto& each : cases)
		EXPECT_EQ(challenges::modes()[static_cast<size_t>(each.mode) - 1].runs(each.time), each.runs)
		    << each.mode << " at " << each.time;

	client.open("challenges");
	client.savePicture("hub");
	// Below VIP 4 nobody joins by itself.
	client.tap("autoBox");
	EXPECT_TRUE(client.waitForText("VIP4才可以自动加入"));
	client.tap("世界BOSS");
	client.waitFor([] { return the<worldBoss::WorldBossView>().isShown(); }, "the fight");
}

TEST(Challenges, EverybodyStrikesTheWorldBoss) {
	ChallengeClient client(tuesday(11.99), 120, 5);
	client.open("worldBoss");
	EXPECT_TRUE(the<worldBoss::WorldBossRankView>().isShown()) << "nothing to strike yet";
	back();
	client.pass(50);
	client.open("worldBoss");
	auto& boss = client.state<localserver::WorldBossState>();
	ASSERT_TRUE(boss.up);
	ASSERT_TRUE(boss.hits.contains(client.player.id));
	client.savePicture("boss");

	// Others strike it, too.
	boss.hp = boss.hpMax / 1000 * 499;
	client.waitFor([&] { return client.shows("49%") || client.shows("48%"); }, "the wounds", 8);

	// Free attacks first; after each the player rests.
	client.tap("attackBtn");
	client.pass(2);
	client.savePicture("struck");
	EXPECT_EQ(boss.hits[client.player.id].free, 4) << "all have three, and VIP5 two more";
	EXPECT_FALSE(client.find("attackBtn")->touchable());
	client.pass(5);
	EXPECT_TRUE(client.find("attackBtn")->touchable());
	client.tap("strongBtn");
	const int before = client.player.golds;
	client.answer("消耗30钻石");
	client.pass(7);
	EXPECT_EQ(client.player.golds, before - 30);

	// By itself, until the boss falls: then nothing more is spent.
	client.tap("autoBox1");
	client.answer("勾选后本次登录将自动扣除钻石进行自动攻击");
	client.pass(20);
	const auto damage = boss.hits[client.player.id].damage;
	EXPECT_GT(damage, 0);
	client.savePicture("automatic");
	boss.hp = 1;
	client.waitFor([&] { return !boss.up; }, "the end of the boss", 70);
	client.waitFor([] { return the<worldBoss::WorldBossRankView>().isShown(); }, "the ranking");
	const int left = client.player.golds;
	client.pass(30);
	client.savePicture("ranking");
	EXPECT_EQ(client.player.golds, left);
	EXPECT_NE(boss.killer, 0);
	EXPECT_TRUE(client.shows("最后击杀"));
	// For the place, and for the last blow.
	EXPECT_GE(client.player.state<localserver::MailState>().mails.size(), boss.killer == client.player.id ? 3u : 2u);
	client.open("challenges");
	EXPECT_FALSE(client.shows("进行中")) << "beaten before its time";
}

TEST(Challenges, TheTowerIsClimbedSweptAndReset) {
	ChallengeClient client(tuesday(9), 120, 5);
	auto& tower = client.player.state<localserver::TowerState>();
	tower.cleared = 9;
	client.open("tower");
	EXPECT_TRUE(client.shows("普通难度10层"));
	client.savePicture("tenth floor");
	client.tap("fightBtn");
	client.waitFor([&] { return tower.cleared == 10; }, "the tenth floor", 30);
	EXPECT_TRUE(client.waitForText("普通难度11层", 200)) << "who has won climbs on";
	constexpr int tenFloors = 1;
	EXPECT_TRUE(client.player.state<localserver::TitleState>().badges.won.contains(tenFloors));

	tower.cleared = 13;
	client.open("tower");
	EXPECT_TRUE(client.waitForText("困难难度已开启！"));
	EXPECT_TRUE(client.shows("困难难度1层"));
	client.savePicture("second difficulty");
	client.tap("噩梦难度");
	EXPECT_TRUE(client.waitForText("需要先通关当前难度"));
	client.tap("普通难度");
	EXPECT_TRUE(client.shows("每日通关奖励："));

	// The tenth floor was fought today.
	client.tap("sweepBtn");
	client.waitForText("成功扫荡2关卡");
	client.pass(5);
	client.savePicture("swept");
	client.tap("sureBtn");
	EXPECT_EQ(tower.today.size(), 13u);
	client.pass(1);
	const int before = client.player.golds;
	client.tap("sweepBtn");
	client.answer("是否消耗50钻石进行次数重置？");
	client.pass(1);
	EXPECT_EQ(client.player.golds, before - 50);
	EXPECT_TRUE(tower.today.empty());
}

TEST(Challenges, AVictoryIsSeenInTheTowerAsWell) {
	ChallengeClient client(tuesday(9));
	client.player.state<localserver::TowerState>().cleared = 9;
	client.open("tower");
	client.tap("fightBtn");
	client.pass(1);
	client.open("tower");
	ASSERT_TRUE(client.shows("普通难度10层"));
	client.tap("leftBtn");
	fire(ASK_ANEW);
	client.pass(1);
	EXPECT_TRUE(client.shows("普通难度9层")) << "nothing has changed yet";
	EXPECT_TRUE(client.waitForText("普通难度11层", 200));
}

TEST(Challenges, TheTrialTakesOnePetAndOneTryForATap) {
	ChallengeClient client(tuesday(9), 150);
	int entered = 0;
	client.server().game().answer(65001, [&](localserver::Player&, localserver::MessageReader&, MessageWriter& out) {
		++entered;
		out.write<"icch">(0, 0, 0, 4);
		for (int group = 1; group <= 4; ++group) out.write<"ccicc">(0, 0, 600'039, 1, group);
	});
	client.open("trial");
	client.tap("attendBtn");
	client.pass(1);
	client.tap({120, 840});
	client.pass(1);
	client.server().faults().delay(65004, 1);
	for (float place : {0, 1}) {
		client.tap({62 + 101 * place, 176});
		client.tap("fightBtn");
	}
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	client.pass(3);
	EXPECT_EQ(client.player.state<localserver::TrialState>().level[0].pets.size(), 1u);

	client.open("trial");
	client.tap("attendBtn");
	client.pass(1);
	const int before = entered;
	client.tap("closeBtn");
	client.pass(1);
	EXPECT_TRUE(client.shows("今日剩余挑战次数："));
	EXPECT_EQ(entered, before) << "whoever leaves doesn't come in again";
}

TEST(Challenges, WoundedPetsWinTheTrial) {
	ChallengeClient client(tuesday(9), 150);
	client.open("trial");
	client.savePicture("levels");
	client.tap("attendBtn");
	client.pass(1);
	client.savePicture("groups");
	auto& trial = client.player.state<localserver::TrialState>();
	// Always with whoever is strongest now.
	const auto team = localserver::fightingPets(client.player);
	for (int fights = 0; fights < 20 && trial.level[0].beaten < 4; ++fights) {
		if (!client.find("fightBtn")) {
			constexpr Vec2 ring[] = {{120, 840}, {517, 840}, {517, 195}, {120, 195}};
			client.tap(ring[trial.level[0].beaten]);
			client.pass(1);
		}
		auto hpOf = [&](size_t place) {
			const auto& pets = trial.level[0].pets;
			const auto found = pets.find(team[place]->key);
			return found == pets.end() ? std::numeric_limits<int>::max() : found->second.hp;
		};
		size_t best = 0;
		for (size_t place = 1; place < team.size(); ++place)
			if (hpOf(place) > hpOf(best)) best = place;
		ASSERT_GT(hpOf(best), 0) << "all have fallen at " << trial.level[0].beaten;
		client.tap({62 + 101 * static_cast<float>(best), 176});
		if (fights == 1) client.savePicture("choice");
		client.tap("fightBtn");
		client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
		client.waitForText("点击屏幕返回", 200);
		client.tap("点击屏幕返回");
		client.pass(1);
	}
	EXPECT_EQ(trial.level[0].beaten, 4);
	EXPECT_FALSE(trial.level[0].pets.empty());
	constexpr int firstTrialBadge = 8;
	EXPECT_TRUE(client.player.state<localserver::TitleState>().badges.won.contains(firstTrialBadge));
	client.savePicture("won");
	client.tap("openBtn");
	client.waitForText("打开宝箱");
	client.pass(1);
	client.savePicture("chest");
	client.tap("sureBtn");
	client.pass(1);
	EXPECT_EQ(trial.level[0].chests, 1);
	EXPECT_TRUE(client.shows("50")) << "the next one costs something";
	trial.level[0].chests = 3;
	fire(ASK_ANEW);
	EXPECT_TRUE(client.waitForText("今日已领完"));

	// The end of the day is told only to who is in the trial.
	auto endDay = [&] {
		client.server().faults().push(localserver::MessageWriter(65005).write<"c">(1));
		client.pass(0.5);
	};
	endDay();
	client.answer("当天副本时间已经结束", "确认");
	EXPECT_TRUE(client.shows("今日剩余挑战次数："));
	the<Features>().open("mail");
	endDay();
	EXPECT_FALSE(client.shows("当天副本时间已经结束"));
}

TEST(Challenges, ATeamIsFoundedAndFights) {
	ChallengeClient client(tuesday(15.9));
	client.open("teamBattle");
	client.savePicture("before");
	client.tap("创建队伍");
	client.answer("是否消耗50钻石，进行创建队伍？");
	client.waitForText("您是队长，请管理您的队伍", 200);
	client.tap("管理");
	client.pass(1);
	client.savePicture("team");
	auto& battle = client.state<localserver::TeamBattleState>();
	const auto members = [&] { return battle.teams.at(battle.lastTeam).members; };
	const auto before = members();
	ASSERT_GE(before.size(), 2u);
	client.tap("踢 出");
	client.answer("是否消耗20钻石，踢出当前玩家？");
	client.pass(0.5);
	size_t stayed = 0;
	for (int id : before) stayed += static_cast<size_t>(std::ranges::count(members(), id));
	EXPECT_EQ(stayed, before.size() - 1);
	client.tap("closeBtn");
	client.waitForText("战斗匹配中", 400);
	client.savePicture("pairing");
	client.pass(5);
	client.open("mail");
	client.open("teamBattle");
	EXPECT_LE(std::stoi(std::static_pointer_cast<engine::Label>(client.find("count"))->text()), 14)
	    << "the wait goes on";
	client.waitForText("第1轮", 60);
	client.pass(6);
	client.savePicture("round");
	client.tap("战斗记录");
	client.pass(1);
	client.savePicture("records");
	client.tap("closeBtn");
	client.waitFor([&] { return !battle.fights; }, "the end", 900);
	EXPECT_NE(client.player.state<localserver::MailState>().mails[0].text.find("组队战斗结束"), std::string::npos);
	EXPECT_TRUE(client.waitForText("奖励已寄到邮箱", 30));
}

TEST(Challenges, FriendsWhoSearchAtTheSameTimeFightTogether) {
	ChallengeClient client(tuesday(15));
	Neighbour other(client, "苏小满", [](auto& role) { role.level = 60; });
	client.open("teamBattle");
	client.tap("加入队伍");
	client.pass(3);
	other.say(MessageWriter(25002));
	client.pass(20);
	const auto& teams = client.state<localserver::TeamBattleState>().teams;
	EXPECT_TRUE(std::ranges::any_of(teams, [&](const auto& team) {
		return std::ranges::count(team.second.members, client.player.id) > 0 &&
		       std::ranges::count(team.second.members, other.role.id) > 0;
	}));
}

TEST(Challenges, TwoArmiesMeetForAnEvening) {
	// Too young for the arena.
	ChallengeClient client(tuesday(19.95), 9);
	client.open("twoArmies");
	client.tap("参加");
	EXPECT_TRUE(client.waitForText("已报名"));
	client.savePicture("joined");
	client.waitForText("所属阵营：", 200);
	client.pass(8);
	client.savePicture("evening");
	auto& armies = client.state<localserver::ArmyState>();
	EXPECT_TRUE(armies.fighters.contains(client.player.id)) << "whoever has put its name down fights";
	client.pass(60);
	EXPECT_GT(armies.duels.size(), 8u);
	client.savePicture("later");
	client.tap("查看");
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the duel");
	client.pass(0.8);
	client.savePicture("duel");
	client.tap("backBtn");
	client.pass(1);
	client.tap("连胜榜");
	client.pass(1);
	client.savePicture("ranking");
	client.tap("backBtn");
	client.tap("我的战报");
	client.pass(1);
	client.savePicture("own duels");
	for (auto& [id, soldier] : armies.fighters)
		if (soldier.army == 1) soldier.revives = -1;
	client.pass(8);
	EXPECT_FALSE(armies.runs);
	EXPECT_TRUE(client.shows("我的战报")) << "nobody is sent away from elsewhere";
	client.tap("backBtn");
	EXPECT_TRUE(client.waitForText("活动结束"));
}

TEST(Challenges, WhoComesTooLateForTheArmiesIsTold) {
	ChallengeClient client(tuesday(20.1));
	client.open("twoArmies");
	client.pass(2);
	client.savePicture("late");
	EXPECT_TRUE(client.shows("这一场你没有报名，下次开战前先来报名吧"));
}

TEST(Challenges, ADuelSinksInSteps) {
	engine::Singletons program;
	auto duel = [](int loss1, int loss2) {
		twoArmies::DuelVo vo;
		vo.sides[0] = {.blood1Per = 100, .blood12Per = 100 - loss1};
		vo.sides[1] = {.blood1Per = 100, .blood12Per = 100 - loss2};
		return twoArmies::getUtilVo(vo);
	};
	EXPECT_TRUE(duel(2, 10).decisive());
	EXPECT_TRUE(duel(0, 25).decisive());
	EXPECT_FALSE(duel(3, 14).decisive());
	EXPECT_FALSE(duel(0, 0).decisive());
	const auto course = duel(60, 100);
	for (const auto& side : course.sides) {
		ASSERT_EQ(side.size(), 3u);
		EXPECT_GE(side[0], side[1]);
		EXPECT_GE(side[1], side[2]);
	}
	EXPECT_EQ(course.sides[0][2], 40);
}
