/*
 * Answers three messages about a player's tries: 60010 shows them, 60011 spends one on a random
 * find with coins and experience, and 60020 sells more. All three go through stateOf first, which
 * adds what has grown since the last call, so no timer is needed and the stored count may lag
 * behind until then.
 */
#include "localserver/games/exploration/Exploration.h"

#include "config/Vip.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/crystals.h"
#include "localserver/trainer/role/experience.h"

namespace localserver {

namespace {

constexpr int free = ExplorationState::free, secondsForOne = 360, triesOfPurchase = 30;

/// How many tries grow by themselves.
int mostTimes(const Player& player) { return free + vipValue(player.vip, Config::Perk::ExplorationTries); }

ExplorationState& stateOf(const Game& game, Player& player) {
	auto& state = player.state<ExplorationState>();
	const auto now = static_cast<int64_t>(game.steady());
	const int most = mostTimes(player);
	// Older players' files may hold a moment that lies ahead.
	if (state.times >= most || state.since > now) {
		// While the count is full this moment moves along, so the 360 seconds begin only when a
		// try is spent. Bought tries may lift the count above the limit; nothing grows until it is
		// below again.
		state.since = now;
	} else {
		const auto grown = (now - state.since) / secondsForOne;
		// Only whole tries are taken off the time: after 1000 seconds 2 have grown, the moment
		// advances by 720, and the other 280 count towards the third.
		state.since += grown * secondsForOne;
		state.times = static_cast<int>(std::min<int64_t>(most, state.times + grown));
	}
	return state;
}

int priceOf(const Game& game, const ExplorationState& state) {
	// With no purchase yet the price is 50, after one 75, and from six on it stays at 200.
	return std::min(50 + 25 * state.purchases.used(game), 200);
}

/// What islands have, the best least often: a type, how many at most, and how often.
constexpr struct Treasure {
	int type, most, weight;
} treasures[] = {{anyCrystal, 2, 56}, {1002, 30, 14}, {1000, 8000, 12}};
constexpr int nothing = 40;

Goods find(engine::Random& chance) {
	int all = nothing;
	for (const auto& treasure : treasures) all += treasure.weight;
	int lot = chance.between(1, all);
	// The weights add up to 122: a lot of 1 to 56 finds crystals, 57 to 70 type 1002, 71 to 82
	// type 1000, and a higher one nothing.
	for (const auto& treasure : treasures)
		if ((lot -= treasure.weight) <= 0)
			return {treasure.type, chance.between((treasure.most + 1) / 2, treasure.most)};
	return {0, 0};
}

} // namespace

void explorationModule(Game& game) {
	game.answer(60010, [&game](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int unused = 0;
		const auto& state = stateOf(game, player);
		const int most = mostTimes(player);
		const int left = state.times >= most ? 0 : game.secondsUntil(static_cast<double>(state.since + secondsForOne));
		out.write<"hihch">(state.times, priceOf(game, state), left, unused, most);
	});

	game.answer(60011, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = stateOf(game, player);
		const bool good = state.times > 0 && player.mayOpen("exploration");
		out.write<"c">(good);
		if (!good) return;
		--state.times;
		did(game, player, Deed::Explore);
		// One lot serves for all: 1 to 4 multiplies goods, coins and experience by 5, and 5 to 16
		// by 2.
		const int lot = game.chance.between(1, 100), crit = lot <= 4 ? 5 : lot <= 16 ? 2 : 1;
		Goods found = fitted(player, find(game.chance));
		found.num *= crit;
		const int coins = (300 + 15 * player.level) * crit;
		const int exp = static_cast<int>(expForNextLevel(player.level) / 300) * crit;
		out.write<"iiiic">(found.type, found.num, coins, exp, crit);
		Money money{.coins = coins};
		if (found.type == 1000)
			money.coins += found.num;
		else if (found.type == 1002)
			money.popular = found.num;
		else if (found.type != 0)
			put(player, found.type, found.num);
		earn(player, money);
		gainExp(player, exp);
	});

	game.answer(60020, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = stateOf(game, player);
		const bool good = pay(player, {.golds = priceOf(game, state)});
		if (good) {
			state.purchases.use(game);
			state.times += triesOfPurchase;
		}
		out.write<"c">(good);
		if (good) out.write<"h">(state.times);
	});
}

} // namespace localserver
