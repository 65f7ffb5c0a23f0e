#include "common/Features.h"
#include "localserver/pets/Pets.h"
#include "modules/fight/ReplayView.h"
#include "modules/peakArena/PeakArenaController.h"
#include "modules/peakArena/PeakArenaResultFightView.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;
using namespace mirevale::peakArena;

namespace {
/// Wednesday the 15th of November 2023, 20:00 in China: the ladder opens.
constexpr double opening = 1'700'049'600;
} // namespace

TEST(PeakArena, FightsAreWonWatchedAndLookedAtAgain) {
	GameClient client({.clock = opening + 60});
	auto& player = client.enterReady([](auto& role) { role.level = 60; });
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'003, position).level = 300;
	client.pass(1);
	auto& ladder = PeakArenaController::getInstance();
	ASSERT_TRUE(ladder.isOpened);
	client.savePicture("the icon");
	the<Features>().open("peakArena");
	client.waitForText("我的积分：90");
	client.pass(0.5);
	client.savePicture("floor");
	const size_t others = ladder.model.roleVoList.size();
	ASSERT_GT(others, 2u);

	client.tap("挑 战");
	client.waitFor([] { return the<fight::ReplayView>().isShown(); }, "the battle");
	client.pass(2);
	client.savePicture("battle");
	client.waitFor([] { return !the<fight::ReplayView>().isShown(); }, "the end", 200);
	client.pass(0.5);
	client.savePicture("after the battle");
	EXPECT_GT(ladder.model.curScore, 90);

	client.tap("战斗记录");
	client.waitForText("战果+");
	client.pass(0.5);
	client.savePicture("log");
	client.tap("战果+");
	client.waitFor([] { return the<fight::ReplayView>().isShown(); }, "the replay");
	// The way back from a replay is always open.
	client.pass(0.5);
	client.tap("backBtn");
	client.waitForText("战斗记录");
	back();
	client.waitForText("我的积分");
	client.tap("排 行");
	client.waitForText("巅峰之塔");
	client.pass(0.5);
	client.savePicture("ranking");
}

TEST(PeakArena, ANewFloorIsToldWhenTheBattleHasEnded) {
	GameClient client({.clock = opening + 60});
	auto& player = client.enterReady([](auto& role) { role.level = 90; });
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'003, position).level = 300;
	client.pass(1);
	the<Features>().open("peakArena");
	client.waitForText("我的积分：135");
	client.tap("挑 战");
	client.waitFor([] { return the<fight::ReplayView>().isShown(); }, "the battle");
	client.pass(1);
	EXPECT_FALSE(client.shows("上升到第三层"));
	client.waitForText("上升到第三层", 200);
}

TEST(PeakArena, ARefusedQuietFightSwallowsNoReplay) {
	GameClient client({.clock = opening + 60});
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(1);
	auto& ladder = PeakArenaController::getInstance();
	the<Features>().open("peakArena");
	client.waitForText("我的积分");
	ladder.startFight(ladder.model.roleVoList[0].who);
	client.waitFor([] { return the<fight::ReplayView>().isShown(); }, "the battle");
	client.waitFor([] { return !the<fight::ReplayView>().isShown(); }, "the end", 200);

	// Somebody who doesn't exist is refused without a word.
	ladder.startFight({1, 1, 1}, true);
	open<PeakArenaResultFightView>();
	client.waitFor([&] { return !ladder.model.fightVoList.empty(); }, "the log");
	ladder.viewFightLog(ladder.model.fightVoList[0].key);
	client.waitFor([] { return the<fight::ReplayView>().isShown(); }, "the replay");
	back();

	// Quiet fights show nothing, and each one is in the log.
	client.pass(1);
	const size_t fights = ladder.model.fightVoList.size();
	back();
	client.waitForText("我的积分");
	ladder.startFight(ladder.model.roleVoList[0].who, true);
	client.pass(1);
	EXPECT_FALSE(the<fight::ReplayView>().isShown());
	ladder.getFightLog();
	client.pass(0.5);
	EXPECT_EQ(ladder.model.fightVoList.size(), fights + 1);
}

TEST(PeakArena, TheEveningEndsWithPrizesAndTheWayHome) {
	GameClient client({.clock = opening + 3600 - 30});
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(1);
	the<Features>().open("peakArena");
	client.waitForText("我的积分");
	PeakArenaController::getInstance().startFight(PeakArenaController::getInstance().model.roleVoList[0].who, true);
	client.pass(40);
	EXPECT_FALSE(PeakArenaController::getInstance().isOpened);
	EXPECT_FALSE(client.shows("我的积分"));
	the<Features>().open("peakArena");
	client.waitForText("巅峰排行");
	the<Features>().open("mail");
	client.waitForText("今晚的塔灯熄了");
}

TEST(PeakArena, ABattleThatOutlastsTheEveningLeadsHome) {
	GameClient client({.clock = opening + 60});
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(1);
	the<Features>().open("peakArena");
	client.waitForText("我的积分");
	client.tap("挑 战");
	client.waitFor([] { return the<fight::ReplayView>().isShown(); }, "the battle");
	engine::MessageWriter closed(38008);
	closed.write<"i">(0);
	client.server().game().faults.push(closed);
	client.waitForText("今晚的巅峰之塔已经结束", 200);
	EXPECT_FALSE(client.shows("我的积分"));
}
