#include "localserver/Rounds.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "localserver/Game.h"
#include "tests/support/TempFolder.h"

#include <gtest/gtest.h>

using namespace engine;
using localserver::Round;

namespace {

constexpr double minute = 60, hour = 60 * minute;

/// A server whose clock is set, and which can sleep and start anew. In the first half of every hour a round runs.
struct Rounds : testing::Test {
	Rounds() {
		the<Files>().setSearchPaths({"src"});
		options.folder = place / "players";
		options.clock = [this] { return now; };
		start();
	}
	void start() {
		server.reset();
		server = std::make_unique<localserver::LocalServer>(options);
		auto tell = [this](const char* what) {
			return [this, what](const Round& round) { log += fmt::format("{}{} ", what, round.start / hour - first); };
		};
		follow(game(),
		       {.name = "test",
		        .present =
		            [this] {
			            const Round round{std::floor(now / hour) * hour, std::floor(now / hour) * hour + hour / 2};
			            return now < round.end ? round : Round();
		            },
		        .begin = tell("+"),
		        .settle = tell("-")});
	}
	localserver::Game& game() { return server->game(); }
	/// What begins and ends until the clock shows so many hours and minutes.
	std::string at(int hours, double minutes) {
		log.clear();
		now = (first + hours) * hour + minutes * minute;
		for (int second = 0; second < 2; ++second, ++now) server->update();
		return log;
	}

	static constexpr int first = 500'000;
	Singletons program;
	TempFolder place;
	double now = first * hour - 1;
	localserver::Options options;
	std::unique_ptr<localserver::LocalServer> server;
	std::string log;
};

} // namespace

TEST_F(Rounds, EachIsSettledOnceHoweverLongTheServerSlept) {
	EXPECT_EQ(at(0, 1), "+0 ");
	EXPECT_EQ(at(0, 20), "");
	EXPECT_EQ(at(0, 40), "-0 ");
	for (int minutes : {20, 45}) EXPECT_EQ(at(0, minutes), "") << "the clock was set back: it isn't paid twice";
	EXPECT_EQ(at(1, 5), "+1 ");
	start();
	EXPECT_EQ(at(1, 10), "") << "another start";
	EXPECT_EQ(at(4, 10), "-1 +4 ") << "slept into a later one";
	EXPECT_EQ(at(2, 40), "") << "the clock was set back: the one ahead is forgotten";
	EXPECT_EQ(at(4, 50), "") << "and isn't paid";
	EXPECT_EQ(at(5, 0), "+5 ");
}

TEST_F(Rounds, WhatWasSettledDaysAheadStillComes) {
	constexpr double day = 24 * hour;
	int settled = 0;
	follow(game(), {.name = "day",
	                .present =
	                    [this] {
		                    return Round{std::floor(now / day) * day, std::floor(now / day) * day + day};
	                    },
	                .settle = [&](const Round&) { ++settled; }});
	for (int hours : {1, 100, 2, 30}) at(hours, 0);
	EXPECT_EQ(settled, 2);
}

TEST_F(Rounds, EachLastsToItsVeryEnd) {
	EXPECT_EQ(secondsLeft(game(), {now, now + 0.5}), 1);
	EXPECT_EQ(secondsLeft(game(), {now - hour, now}), 0);
}

/// What takes an hour takes an hour, wherever the clock was when it began.
TEST_F(Rounds, AClockThatWasAheadHoldsUpNothing) {
	at(1000, 0);
	const double end = game().steady() + hour;
	at(1000, 10);
	server.reset();
	now = first * hour;
	start();
	constexpr double tolerance = 5;
	EXPECT_NEAR(game().secondsUntil(end), 50 * minute, tolerance) << "right again when the server starts anew";
	at(0, 51);
	EXPECT_EQ(game().secondsUntil(end), 0);
}
