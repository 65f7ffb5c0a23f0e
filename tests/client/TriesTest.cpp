/*
 * Checks how daily tries are counted and that orders which can bring nothing cost nothing. The
 * first test works on a Tries object directly and moves the server's clock on by whole days. The
 * second prepares a player for whom each order is futile, sends the orders as raw messages without
 * going through a screen, and compares the purse before and after.
 */
#include "localserver/Tries.h"
#include "config/Goods.h"
#include "core/GameNet.h"
#include "engine/base/Clock.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/games/maze/Maze.h"
#include "localserver/guild/guild/members.h"
#include "localserver/items/bag/Bag.h"
#include "tests/support/GameClient.h"

#include <gtest/gtest.h>

using namespace mirevale;

TEST(Tries, FreeOnesRenewAndOthersStay) {
	// The server's clock reads this variable by reference, so it is declared before the client and
	// outlives it.
	double ahead = 0;
	GameClient client({},
	                  {.idleBattles = false, .calendar = false, .clock = [&] { return the<Clock>().now() + ahead; }});
	const auto& game = client.server().game();
	constexpr int free = 2;
	localserver::Tries tries;
	tries.buy(game);
	EXPECT_TRUE(tries.use(game, free));
	EXPECT_EQ(tries.left(game, free), 2);
	ahead = localserver::oneDay;
	// Two free ones and one bought make three. Yesterday's use fell on a free one, which is back
	// today, so the bought one is still there: 2 + 1 = 3.
	EXPECT_EQ(tries.left(game, free), 3) << "a free one was used";
	EXPECT_EQ(tries.bought.used(game), 0) << "prices begin anew";
	for (int i = 0; i < 3; ++i) EXPECT_TRUE(tries.use(game, free));
	EXPECT_FALSE(tries.use(game, free));
	ahead *= 2;
	// The three uses of the day before included the bought one, so just the two free ones return.
	EXPECT_EQ(tries.left(game, free), free);
}

/// Whoever pays gets something that can be used today.
TEST(Tries, NothingIsSoldInVain) {
	// Saturday, 21:50 in China: the contest of the week is settled.
	GameClient client({.clock = 1'700'315'400});
	auto& player = client.enterReady([](localserver::Player& role) {
		role.level = 200;
		role.scene = localserver::lastMap();
	});
	auto& game = client.server().game();
	auto& guild = *guildsByPower(game).front();
	join(guild, player);
	guild.cave = {.day = game.today(), .life = {0}};
	player.state<localserver::MazeState>() = {.day = game.today(), .caught = true};
	localserver::put(player, 61002, 50);
	const auto purple = std::ranges::find_if(
	    Config::Goods, [](const auto& row) { return row.type == 1 && !row.fashion && row.color == 3 && row.lv >= 60; });
	// All four lines of the piece are filled. The orders below name each by its first and last
	// value, so {5, 9, 4, 1} is locked as {5, 1} and none is left to change.
	const auto piece = player.state<localserver::BagState>()
	                       .add({.type = purple->goods_type,
	                             .gear = {.wash = {{5, 9, 4, 1}, {7, 9, 4, 2}, {8, 9, 4, 3}, {9, 9, 4, 4}}}})
	                       .key;
	const std::vector<std::pair<int, int>> allLines{{5, 1}, {7, 2}, {8, 3}, {9, 4}};
	// The text beside each order names the case when an expectation fails.
	const std::pair<const char*, MessageWriter> orders[] = {
	    {"a strike in a cleared cave", MessageWriter(18105)},
	    {"steps in an empty maze", MessageWriter(41003).write<"h">(1)},
	    {"opponents while the contest is settled", MessageWriter(56002).write<"c">(1)},
	    {"the same neighbours", MessageWriter(12111)},
	    {"protection without a ship", MessageWriter(62009).write<"cc">(1, 0)},
	    {"other lines when all are locked",
	     MessageWriter(16030).write<"i">(piece.id).list<"cc">(allLines).write<"c">(1)}};
	the<GameNet>().SendToGame(MessageWriter(12110));
	client.pass(0.5);
	for (const auto& [what, order] : orders) {
		// The purse is filled anew for each order, so one that costs something doesn't spoil the
		// next check. The 50 goods aren't: a loss there shows up in the later cases as well.
		player.golds = 1000;
		player.coins = 1'000'000;
		the<GameNet>().SendToGame(order);
		client.pass(0.5);
		EXPECT_EQ(player.golds, 1000) << what;
		EXPECT_EQ(player.coins, 1'000'000) << what;
		EXPECT_EQ(countOf(player, 61002), 50) << what;
	}
}
