#include "config/Feature.h"
#include "localserver/Game.h"
#include "localserver/items/bag/receive.h"

#include <limits>

namespace localserver {

namespace {

/// Everybody's coins, and who has won some of them since the pool last opened.
struct RewardPoolState {
	static constexpr const char* name = "rewardPool";
	int64_t coins = 50'000'000;
	int day = 0;
	std::vector<std::pair<std::string, int>> winners;

	FIELDS(coins, day, winners);
};

int secondsLeft(const Game& game) { return Config::secondsLeft("coinPool", game.now()); }

/// Half of each price goes into the pool. Who draws only while it holds much doesn't live on the others.
constexpr int price = 100'000, forPool = price / 2;

/// What a draw may bring: its chance in ten thousand, and its share of the pool in per cent or else an item.
struct Prize {
	int rank, chance, share;
	Goods goods;
};
constexpr Prize prizes[] = {{1, 5, 80, {}},          {2, 40, 10, {}},          {3, 150, 5, {}},
                            {4, 700, 0, {61003, 3}}, {4, 700, 0, {63001, 30}}, {4, 700, 0, {64001, 5}}};

void othersDraw(Game& game, int seconds);

RewardPoolState& poolOf(Game& game) {
	auto& pool = game.state<RewardPoolState>();
	if (secondsLeft(game) > 0 && pool.day != game.today()) {
		pool.day = game.today();
		pool.winners.clear();
		// Whoever comes later finds that others were there.
		othersDraw(game, secondsOfDay(game.now()) - static_cast<int>(Config::hoursOf("coinPool").from * oneHour));
	}
	return pool;
}

/// Takes a share out of the pool for somebody. The first prize rains on everybody who plays.
int win(Game& game, RewardPoolState& pool, const std::string& name, int share) {
	constexpr int rain = 1;
	if (share == prizes[0].share)
		for (Player* player : game.playersIn()) player->push(MessageWriter(64003).write<"c">(rain));
	constexpr size_t mostWinners = 12;
	const int coins =
	    static_cast<int>(std::min<int64_t>(pool.coins * share / 100, std::numeric_limits<int32_t>::max()));
	pool.coins -= coins;
	pool.winners.push_back({name, coins});
	if (pool.winners.size() > mostWinners) pool.winners.erase(pool.winners.begin());
	return coins;
}

/// One draw of somebody whose coins are in the pool: the prize, if there is one.
const Prize* drawn(Game& game) {
	int number = game.chance.between(0, 9'999);
	for (const Prize& prize : prizes) {
		number -= prize.chance;
		if (number < 0) return &prize;
	}
	return nullptr;
}

/// The invented players draw too.
void othersDraw(Game& game, int seconds) {
	constexpr int everySeconds = 2;
	if (secondsLeft(game) == 0) return;
	auto& pool = poolOf(game);
	const auto everybody = game.people.all();
	for (int i = 0; i < std::min(seconds, 3600) / everySeconds + 1; ++i) {
		const Player& somebody = *game.chance.pick(everybody);
		if (!somebody.invented || !somebody.mayOpen("coinPool")) continue;
		pool.coins += forPool;
		if (const Prize* prize = drawn(game); prize && prize->share > 0) win(game, pool, somebody.name, prize->share);
	}
}

} // namespace

void coinPoolModule(Game& game) {
	game.everySecond([&game, wasOpen = true](int seconds) mutable {
		othersDraw(game, seconds);
		// Who plays is called when it opens.
		const int left = secondsLeft(game);
		if (!std::exchange(wasOpen, left > 0) && left > 0)
			for (Player* player : game.playersIn()) player->push(MessageWriter(64002).write<"i">(left));
	});
	game.answer(64000, [&game](Player&, MessageReader&, MessageWriter& out) {
		const auto& pool = poolOf(game);
		out.write<"Ii">(std::min<int64_t>(pool.coins, std::numeric_limits<uint32_t>::max()), price);
		out.list(prizes, [&](const Prize& prize) { out.write<"cc">(prize.rank, prize.share); });
		out.list<"si">(pool.winners);
	});
	game.answer(64001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Failed, Done, NoCoins, Closed };
		const int times = in.read<"c">();
		auto& pool = poolOf(game);
		const int result = (times != 1 && times != 10) || !player.mayOpen("coinPool") ? Failed
		                   : secondsLeft(game) == 0                                   ? Closed
		                   : !pay(player, {.coins = int64_t{times} * price})          ? NoCoins
		                                                                              : Done;
		out.write<"c">(result);
		std::vector<std::tuple<int, int, int>> won;
		for (int i = 0; result == Done && i < times; ++i) {
			pool.coins += forPool;
			const Prize* prize = drawn(game);
			if (!prize) continue;
			constexpr int coins = 1000;
			const Goods goods =
			    prize->share > 0 ? Goods{coins, win(game, pool, player.name, prize->share)} : prize->goods;
			receive(player, {goods});
			won.push_back({prize->rank, goods.type, goods.num});
		}
		out.list<"cii">(won);
	});
	game.answer(64002, [&game](Player&, MessageReader&, MessageWriter& out) { out.write<"i">(secondsLeft(game)); });
}

} // namespace localserver
