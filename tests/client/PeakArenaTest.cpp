#include "engine/base/Clock.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/contests/peakArena/PeakArenaController.h"
#include "modules/contests/peakArena/PeakArenaResultFightView.h"
#include "playback/ReplayView.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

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
	auto& ladder = the<PeakArenaController>();
	ASSERT_TRUE(ladder.isOpened);
	client.savePicture("the icon");
	the<Features>().open("peakArena");
	client.waitForText("我的积分：90");
	client.pass(0.5);
	client.savePicture("floor");
	ASSERT_GT(ladder.floor->players.size(), 2u);

	client.tap("挑 战");
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	client.pass(2);
	client.savePicture("battle");
	client.waitFor([] { return !the<ReplayView>().isShown(); }, "the end", 200);
	client.pass(0.5);
	client.savePicture("after the battle");
	EXPECT_GT(ladder.floor->score, 90);

	client.tap("战斗记录");
	client.waitForText("战果+");
	client.pass(0.5);
	client.savePicture("log");
	client.tap("战果+");
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the replay");
	// The way back from a replay is always open.
	client.pass(0.5);
	client.tap("backBtn");
	client.waitForText("战斗记录");
	back();
	client.waitForText("我的积分");
	// Whoever is there can be looked at, from whichever server.
	client.tap("row");
	client.waitForText("返 回");
	client.pass(0.5);
	client.tap("返 回");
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
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	client.pass(1);
	EXPECT_FALSE(client.shows("上升到第三层"));
	client.waitForText("上升到第三层", 200);
	client.waitForText("积分 +");
	client.savePicture("risen");
}

/// Every 75 seconds somebody is fought without being watched. Only the log tells of it, and its report is never taken
/// for that of the fight that the player has chosen.
TEST(PeakArena, OnlyTheChosenFightIsWatched) {
	// Reports wait behind answers that take so long.
	constexpr double latency = 3, untilArranged = 75;
	GameClient client({.clock = opening + 60}, {.soonest = latency, .latest = latency});
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(2 * latency);
	the<Features>().open("peakArena");
	const double began = the<Clock>().steady();
	client.waitForText("我的积分");
	auto& ladder = the<PeakArenaController>();
	// Only those on one floor fight. These two stay in the middle of it, however a fight ends, and each is fought once.
	const auto chosen = ladder.floor->players[0], arranged = ladder.floor->players[1];
	ladder.floor.change([&](TowerFloor& now) { now.players = {arranged}; });
	client.pass(untilArranged - 1 - (the<Clock>().steady() - began));
	the<GameNet>().SendToGame(MessageWriter(38003));
	client.pass(2);
	ladder.challenge(chosen);
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	client.pass(0.5);
	EXPECT_TRUE(client.shows(chosen.name));
	client.waitFor([] { return !the<ReplayView>().isShown(); }, "the end", 200);
	client.tap("战斗记录");
	client.waitForText(chosen.name);
	const auto texts = client.texts();
	EXPECT_EQ(std::ranges::count(texts, "VS", &Driver::Text::text), 2);
}

TEST(PeakArena, AFightMayComeLateAndOneThatIsRefusedIsToldSo) {
	GameClient client({.clock = opening + 60});
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(1);
	the<Features>().open("peakArena");
	client.waitForText("我的积分");
	auto& ladder = the<PeakArenaController>();
	auto gone = ladder.floor->players[0];
	gone.who.id = 1;
	ladder.challenge(gone);
	client.waitForText("现在还不行");

	client.server().faults().delay(38003, 12, 1);
	the<GameNet>().SendToGame(MessageWriter(38003));
	client.tap("挑 战");
	EXPECT_TRUE(client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle", 16));
}

/// A list that changed by itself would have the player challenge somebody else.
TEST(PeakArena, ArrangedFightsChangeTheScoreButNotTheOpponents) {
	GameClient client({.clock = opening + 60});
	auto& player = client.enterReady([](auto& role) { role.level = 60; });
	for (int position = 2; position <= 6; ++position) localserver::addPet(player, 600'003, position).level = 300;
	client.pass(1);
	the<Features>().open("peakArena");
	client.waitForText("我的积分：90");
	client.pass(0.5);
	const auto opponents = the<PeakArenaController>().floor->players;
	client.waitFor([&] { return !client.shows("我的积分：90"); }, "another score", 90);
	EXPECT_NE(the<PeakArenaController>().floor->players[0].who, opponents[0].who);
	for (size_t i : {0u, 1u}) EXPECT_TRUE(client.shows(opponents[i].name));
}

TEST(PeakArena, TheEveningEndsWithPrizesAndTheWayHome) {
	GameClient client({.clock = opening + 3600 - 30});
	client.enterReady([](auto& role) { role.level = 60; });
	client.pass(1);
	the<Features>().open("peakArena");
	client.waitForText("我的积分");
	the<PeakArenaController>().challenge(the<PeakArenaController>().floor->players[0]);
	client.pass(40);
	EXPECT_FALSE(the<PeakArenaController>().isOpened);
	EXPECT_FALSE(client.shows("我的积分"));
	the<Features>().open("peakArena");
	client.waitForText("巅峰之塔排行");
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
	client.waitFor([] { return the<ReplayView>().isShown(); }, "the battle");
	engine::MessageWriter closed(38008);
	closed.write<"i">(0);
	client.server().game().faults.push(closed);
	client.waitForText("今晚的巅峰之塔已经结束", 200);
	EXPECT_FALSE(client.shows("我的积分"));
}
