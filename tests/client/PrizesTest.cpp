/*
 * Tests two pieces for showing prizes, a bar with chests and a wheel, on a bare display without a
 * game server. Both are filled by show and report back through callbacks, which the tests count.
 * Time moves only through the driver, so animations are measured in the seconds it was told to
 * pass.
 */
#include "engine/scene/Label.h"
#include "engine/ui/LoadingBar.h"
#include "pieces/ChestBar.h"
#include "pieces/PrizeWheel.h"
#include "tests/client/startPieces.h"
#include "tests/support/Driver.h"

#include <gtest/gtest.h>

using namespace mirevale;
using enum Chest::State;

TEST(Prizes, ChestsStandAtTheirThresholds) {
	Driver client(startPieces);
	auto bar = make<ChestBar>();
	bar->setPosition(320, 800);
	the<Display>().UI_GROUP->add(bar);
	// Waits 0.6 seconds so that the bar can reach its new value, and rounds it to a whole percent.
	auto filled = [&] {
		client.pass(0.6);
		return std::lround(bar->find<LoadingBar>("bar")->percent());
	};
	int taken = 0;
	auto take = [&](const Chest& chest) {
		EXPECT_EQ(chest.threshold, 100);
		++taken;
	};
	// The thresholds are out of order on purpose: the bar has to place 100 before 500 and 1000.
	auto chests = [](Chest::State first) {
		return std::vector<Chest>{{.threshold = 1000, .goods = 10203},
		                          {.threshold = 100, .state = first},
		                          {.threshold = 500, .goods = 10202}};
	};
	struct Case {
		bool even;
		int64_t reached;
		long percent;
	};
	// Uneven chests stand by value, so 750 of 1000 fills 75 percent. Even ones get a third each:
	// 750 passes two chests and half of the way from 500 to 1000, which makes 83. Values below 0
	// or past the last chest are held at 0 and 100.
	for (auto [even, reached, percent] : {Case{false, 0, 0},
	                                      {false, 100, 10},
	                                      {false, 750, 75},
	                                      {false, 2000, 100},
	                                      {true, 100, 33},
	                                      {true, 750, 83},
	                                      {true, 1000, 100},
	                                      {true, -5, 0}}) {
		bar->setEven(even);
		bar->show(reached, chests(Ready), take);
		EXPECT_EQ(filled(), percent) << even << " " << reached;
	}
	client.savePicture("chests");
	// The first threshold label belongs to the lowest chest, the only one that is ready, and the
	// callback checks that it is the one for 100.
	client.tap(*bar->find<Label>("threshold")->parent()->find("box"));
	EXPECT_EQ(taken, 1);
	bar->show(100, chests(Taken), take);
	client.pass(0.2);
	client.savePicture("a chest opens");
	client.tap(*bar->find<Label>("threshold")->parent()->find("box"));
	EXPECT_EQ(taken, 1);
	client.pass(0.3);
	EXPECT_TRUE(client.shows("已领取"));

	bar->show(5, {{.threshold = 0}, {.threshold = 0}}, take);
	EXPECT_EQ(filled(), 100) << "thresholds of 0 divide nothing";
	bar->show(5, {}, take);
	EXPECT_EQ(filled(), 0);
}

TEST(Prizes, TheWheelStopsWhereItShould) {
	Driver client(startPieces);
	auto wheel = make<PrizeWheel>();
	wheel->setPosition(320, 568);
	the<Display>().UI_GROUP->add(wheel);
	// Eight prizes give each a sector of 45 degrees, from which the expected angles follow.
	wheel->show({{1000, 500}, {1001, 30}, {1005, 2}, {61003, 5}, {63001}, {64001, 3}, {1022}, {391011}});
	int stops = 0;
	// Place 7 comes twice because a turn to where the wheel already stands must still be a real
	// one. Place 0 then crosses the full circle.
	for (size_t place : {2u, 7u, 7u, 0u}) {
		wheel->spinTo(place, [&] { ++stops; });
		int before = stops;
		double seconds = 0;
		// Small steps catch an angle that leaves the range from 0 to below 360 even for a moment,
		// and the limit of 5 seconds ends a turn that never stops.
		while (stops == before && seconds < 5) {
			client.pass(0.02);
			seconds += 0.02;
			ASSERT_GE(wheel->angle(), 0);
			ASSERT_LT(wheel->angle(), 360);
		}
		EXPECT_GT(seconds, 1);
		EXPECT_LT(seconds, 2.3);
		EXPECT_FLOAT_EQ(wheel->angle(), static_cast<float>(place) * 45);
	}
	client.savePicture("prize wheel");

	// Whoever doesn't want to wait sees the prize at once, and a turn that is broken off says nothing.
	wheel->spinTo(3, [&] { ++stops; });
	wheel->stop();
	client.pass(3);
	// The four stops all come from the loop; the turn that was broken off added none.
	EXPECT_EQ(stops, 4);
	wheel->setSkips(true);
	wheel->spinTo(3, [&] { ++stops; });
	client.pass(0.06);
	EXPECT_EQ(stops, 5);
	EXPECT_FLOAT_EQ(wheel->angle(), 135);

	wheel->show({{1000}, {1001}});
	wheel->showWords({"2", "2.2", "3", "0", "1.2", "1.6"});
	client.pass(1);
	client.savePicture("wheel of words");
}
