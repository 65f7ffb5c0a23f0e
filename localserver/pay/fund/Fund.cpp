/*
 * Lets a player put coins into a fund and take them back multiplied after a wait. 64302 pays in
 * and draws the multiple at once, 64301 tells how long it still takes, and 64303 pays out and
 * empties the fund. A count of 0 in FundState marks an empty fund and allows the next payment.
 * Results also go into the FundNews that all players share, which invented players keep filled.
 */
#include "localserver/Game.h"
#include "localserver/items/bag/room.h"

namespace localserver {

namespace {

constexpr int waiting = 2 * oneHour, extraDiamonds = 8;

/// What a player puts into the fund: more with more to gain elsewhere.
int investmentOf(const Player& player) { return std::clamp(player.level / 20 * 500, 1000, 60'000); }

/// What a player has put into the daily fund.
struct FundState {
	static constexpr const char* name = "fund";
	/// How many times the coins come back; 0 when nothing is in the fund.
	int count = 0;
	/// What was put in.
	int coins = 1000;
	// The moment of payout on the clock of game.steady(), and to be compared with that alone.
	double ready = 0;
	FIELDS(count, coins, ready);
};

/// The latest results of everybody.
struct FundNews {
	static constexpr const char* name = "fundNews";
	std::vector<std::pair<std::string, int>> lines;
	void add(const std::string& who, int count) {
		constexpr size_t kept = 20;
		lines.insert(lines.begin(), {who, count});
		if (lines.size() > kept) lines.pop_back();
	}
	FIELDS(lines);
};

/// Mostly a few times, now and then a fortune.
int drawCount(engine::Random& chance) {
	// The limits are running totals out of 1000: 5 draws lead to 1000 and more, 45 to hundreds,
	// 150 to 21 and up, and the other 800 to 20 at most.
	const int luck = chance.between(1, 1000);
	return luck <= 5     ? chance.between(1000, 2000)
	       : luck <= 50  ? chance.between(100, 399)
	       : luck <= 200 ? chance.between(21, 99)
	                     : chance.between(3, 20);
}

} // namespace

void fundModule(Game& game) {
	game.everySecond([&](int) {
		auto& news = game.state<FundNews>();
		constexpr int secondsBetween = 180;
		constexpr size_t enough = 12;
		const auto others = game.people.invented();
		// Fills the news up to twelve lines at once, then adds a line about every three minutes.
		// The chance is drawn anew after each line, so one second can bring several.
		while (news.lines.size() < enough || game.chance.between(1, secondsBetween) == 1)
			news.add(game.chance.pick(others)->name, drawCount(game.chance));
	});
	game.answer(64300,
	            [&](Player&, MessageReader&, MessageWriter& out) { out.list<"sh">(game.state<FundNews>().lines); });
	game.answer(64301, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Waiting = 1, Ready, Empty };
		const auto& fund = player.state<FundState>();
		const int left = fund.count > 0 ? game.secondsUntil(fund.ready) : 0;
		out.write<"ichhh">(left,
		                   fund.count == 0 ? Empty
		                   : left > 0      ? Waiting
		                                   : Ready,
		                   investmentOf(player), fund.coins, fund.count);
	});
	game.answer(64302, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& fund = player.state<FundState>();
		const int investment = investmentOf(player);
		// The empty fund is checked first, so that no coins are taken while others still wait
		// there.
		const bool good = fund.count == 0 && pay(player, {.coins = investment});
		int diamonds = 0;
		if (good) {
			fund.count = drawCount(game.chance);
			// Kept for the payout, which must not change when the player has risen to a higher
			// investment by then.
			fund.coins = investment;
			fund.ready = game.steady() + waiting;
			// Any multiple that ends in 8, such as 18 or 108, brings the extra diamonds straight
			// away.
			if (fund.count % 10 == 8) diamonds = extraDiamonds;
			if (diamonds > 0) earn(player, {.golds = diamonds});
			game.state<FundNews>().add(player.name, fund.count);
		}
		out.write<"chic">(good, fund.count, investment, diamonds);
	});
	game.answer(64303, [&](Player& player, MessageReader&, MessageWriter& out) {
		enum { Failed, Done, PurseIsFull };
		auto& fund = player.state<FundState>();
		// At most 60'000 coins times 2000, which makes 120'000'000.
		const Money payout{.coins = int64_t{fund.coins} * fund.count};
		// A full purse leaves the fund as it is, so the player can make room and ask again.
		const int result = fund.count == 0 || game.steady() < fund.ready ? Failed
		                   : hasRoomFor(player, payout)                  ? Done
		                                                                 : PurseIsFull;
		if (result == Done) {
			// Emptying the fund is what keeps the same coins from being paid out twice.
			fund.count = 0;
			earn(player, payout);
		}
		out.write<"c">(result);
	});
}

} // namespace localserver
