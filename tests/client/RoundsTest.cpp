#include "localserver/Rounds.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "localserver/Game.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pay/recharge/Recharge.h"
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
		options.steady = [this] { return passed; };
		start();
	}
	void start() {
		server.reset();
		server = std::make_unique<localserver::LocalServer>(options);
		auto tell = [this](const char* what) {
			return [this, what](const Round& round) { log += fmt::format("{}{} ", what, round.start / hour - first); };
		};
		follow(game(), {.name = "test",
		                .present =
		                    [this] {
			                    const double begin = std::floor(game().now() / hour) * hour;
			                    return game().now() < begin + hour / 2 ? Round{begin, begin + hour / 2} : Round();
		                    },
		                .begin = tell("+"),
		                .settle = tell("-")});
	}
	localserver::Game& game() { return server->game(); }
	void play(double seconds) {
		for (; seconds > 0; --seconds, ++passed, ++now) server->update();
	}
	/// Sleeps until then, or sets the clock back.
	void sleep(double until) {
		passed += std::max(0.0, until - now);
		now = until;
		play(2);
	}
	/// What begins and ends until the clock shows so many hours and minutes.
	std::string at(int hours, double minutes) {
		log.clear();
		sleep((first + hours) * hour + minutes * minute);
		return log;
	}

	static constexpr int first = 500'000;
	Singletons program;
	TempFolder place;
	double now = first * hour - 1, passed = 0;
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

TEST_F(Rounds, WhatTakesItsTimeDoesSoWhereverTheClockIsSet) {
	const double end = game().steady() + hour;
	for (double wrong : {-100 * hour, 300 * hour}) {
		now += wrong;
		play(20);
		EXPECT_NEAR(game().now(), now, 1);
		EXPECT_NEAR(game().secondsUntil(end), hour - passed, 2);
	}
}

/// The clock is wrong for minutes, and the server may start anew meanwhile: no round is settled twice or not at all,
/// and no top-up is lost.
TEST_F(Rounds, AllIsAsBeforeWhenTheClockIsRightAgain) {
	constexpr double day = 24 * hour;
	for (double wrong : {-4 * day, -11 * 365 * day, 4 * day, 11 * 365 * day})
		for (bool startsAnew : {false, true}) {
			SCOPED_TRACE(fmt::format("{} days, {}", wrong / day, startsAnew));
			sleep(std::ceil(now / hour) * hour + 10 * minute);
			const double round = std::floor(now / hour) - first, paidAt = now - minute;
			auto& player = game().records.add("a", "a");
			const int id = player.id;
			localserver::credit(game(), player, 2);
			const auto paid = localserver::paidSince(player, paidAt);
			log.clear();
			now += wrong;
			play(2 * minute);
			if (startsAnew) start();
			now -= wrong;
			play(2 * minute);
			EXPECT_EQ(localserver::paidSince(*game().records.find(id), paidAt), paid);
			sleep(now + 30 * minute);
			const std::string end = fmt::format("-{} ", round);
			EXPECT_EQ(log.find(end), log.rfind(end)) << log;
			EXPECT_NE(log.find(end), log.npos) << log;
		}
}

/// The clock was hours ahead when the server started, and put right at once. The next night is longer than that.
TEST_F(Rounds, AStartWithAWrongClockCostsNoLaterPrize) {
	constexpr double wrong = 8 * hour, night = 48 * hour;
	constexpr int season = 38, dearest = 7;
	now += wrong;
	play(2);
	now -= wrong;
	play(2 * minute);
	localserver::openActivity(game(), season, 1);
	auto& player = game().records.add("a", "a");
	const int id = player.id;
	for (int i = 0; i < 500; ++i) localserver::credit(game(), player, dearest);
	play(2);
	server.reset();
	now += night;
	start();
	play(2);
	EXPECT_EQ(std::ranges::count_if(game().records.find(id)->state<localserver::MailState>().mails,
	                                [](const auto& mail) { return mail.text.find("充值排行") != mail.text.npos; }),
	          1);
}
