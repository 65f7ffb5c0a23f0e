#include "core/GameNet.h"
#include "engine/base/Clock.h"
#include "engine/files/Files.h"
#include "localserver/games/matchThree/MatchThree.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/treasureShips/Sea.h"
#include "localserver/trainer/title/Titles.h"
#include "tests/support/GameClient.h"
#include "tests/support/TempFolder.h"
#include "ui/Features.h"

#include <gtest/gtest.h>

using namespace mirevale;

namespace {

/// Seconds since 1970 at an hour of a day in China; the first day is Monday the 13th of November 2023.
constexpr double at(int day, double hour) { return 1'699'804'800 + (day - 1) * 86'400.0 + hour * 3600; }

/// How many seconds the server's clock is ahead of the client's, and how many it has slept in all.
struct Ahead {
	double ahead = 0, slept = 0;
};
/// A game whose server sleeps.
struct Sleeper : Ahead, GameClient {
	explicit Sleeper(double begin)
	    : GameClient({.clock = begin}, {.idleBattles = false,
	                                    .calendar = false,
	                                    .clock = [this] { return the<Clock>().now() + ahead; },
	                                    .steady = [this] { return the<Clock>().steady() + slept; }})
	    , player(enterReady([](localserver::Player& role) {
		    role.level = 200;
		    role.vip = 3;
		    for (int position = 2; position <= 6; ++position) localserver::addPet(role, 600'003, position).level = 200;
	    })) {
		pass(1);
	}
	void say(const MessageWriter& message) {
		the<GameNet>().SendToGame(message);
		pass(1);
	}
	/// Sleeps until then, or sets the clock back.
	void wake(double time) {
		const double before = std::exchange(ahead, time - the<Clock>().now());
		slept += std::max(0.0, ahead - before);
		pass(2);
	}

	localserver::Player& player;
};

} // namespace

/// Whoever slept through the end of a contest, and into the next one, is paid for the first.
TEST(Asleep, ContestsPayAllTheSame) {
	const struct {
		const char* letter;
		std::function<void(Sleeper&)> takePart;
		std::vector<double> wakes;
	} cases[] = {
	    {"你攒下的4晚奖励", [](Sleeper& client) { client.say(MessageWriter(21001)); }, {at(4, 22)}},
	    {"斗兽场的灯灭了", [](Sleeper& client) { client.say(MessageWriter(57102)); }, {at(2, 12), at(4, 12)}},
	    {"斗兽场的灯灭了", [](Sleeper& client) { client.say(MessageWriter(57102)); }, {at(2, 22)}},
	    {"今晚的塔灯熄了",
	     [](Sleeper& client) {
		     the<Features>().open("peakArena");
		     client.pass(1);
		     client.tap("挑 战");
		     client.pass(1);
	     },
	     {at(3, 20.5)}},
	};
	for (const auto& [letter, takePart, wakes] : cases) {
		Sleeper client(at(1, 20.1));
		takePart(client);
		for (double time : wakes) client.wake(time);
		EXPECT_EQ(std::ranges::count_if(client.player.state<localserver::MailState>().mails,
		                                [&](const auto& mail) { return mail.text.find(letter) != mail.text.npos; }),
		          1)
		    << letter;
	}
}

/// Ships that were trusted sail one after another, also while nobody is there, and the next day has its own voyages.
TEST(Asleep, TrustedShipsComeHome) {
	Sleeper client(at(1, 10));
	const auto before = client.player.coins;
	client.say(MessageWriter(62007).write<"cc">(1, 1));
	client.wake(at(2, 12));
	EXPECT_EQ(client.player.coins - before, 4 * localserver::cargoOf(client.player, 1, 1).num);
	EXPECT_EQ(client.player.state<localserver::SailingState>().voyages.used(client.server().game()), 0);
}

TEST(Asleep, TheWeeksBestHaveTheirTitleOnMonday) {
	Sleeper client(at(5, 12));
	client.say(MessageWriter(57001));
	client.player.state<localserver::MatchThreeState>().weekScore = 90'000;
	client.wake(at(8, 12));
	constexpr int best = 23;
	EXPECT_TRUE(client.player.state<localserver::TitleState>().titles.won.contains(best));
}

TEST(Asleep, WhatWasSpentWhileTheClockWasAheadIsSpentOnce) {
	Sleeper client(at(1, 12));
	client.wake(at(30, 12));
	constexpr int price = 100;
	client.player.golds = price;
	ASSERT_TRUE(localserver::pay(client.player, {.golds = price}));
	client.pass(2);
	client.wake(at(1, 13));
	EXPECT_EQ(localserver::spentSince(client.player, at(1, 12)), price);
	EXPECT_EQ(localserver::spentSince(client.player, at(2, 12)), 0);
}

/// Older worlds know no rounds, nor when they fell asleep.
TEST(Asleep, TheNightBeforeAnUpdateIsPaidOnce) {
	TempFolder folder;
	auto play = [&](double begin) {
		GameClient client({.folder = folder.path(), .clock = begin}, {.idleBattles = false, .calendar = false});
		auto& players = client.server().game().records.players;
		if (players.empty()) {
			client.enterReady([](localserver::Player& role) { role.level = 200; });
			the<GameNet>().SendToGame(MessageWriter(21001));
		}
		client.pass(60);
		return std::ranges::count_if(players.front().state<localserver::MailState>().mails, [](const auto& mail) {
			return mail.text.find("竞技场今晚的灯亮了") != mail.text.npos;
		});
	};
	ASSERT_EQ(play(at(1, 20.99)), 1);
	const auto file = folder.path() / "server/players.json";
	std::string world = engine::Files::readFile(file).value();
	for (std::string_view unknown : {"\"minute\"", "\"rounds\""})
		world.replace(world.find(unknown), unknown.size(), "\"unknown\"");
	engine::Files::writeSafely(file, world);
	EXPECT_EQ(play(at(1, 21.5)), 1);
}
