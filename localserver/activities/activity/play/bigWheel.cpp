/*
 * Runs a wheel with free spins each day and paid ones beyond them, and a shop for the score that
 * spins bring. spend settles whether a request is free, paid or refused and returns how many spins
 * to make. The spin handler then draws the sectors, adds score and hands out prizes, and the shop
 * handler takes score back for goods.
 */
#include "localserver/Daily.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/receive.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// A player's free spins and score, and what it has had for the score today.
struct BigWheelState {
	static constexpr const char* name = "bigWheel";
	Daily free;
	int score = 0;
	// One counter for each offer, by its id, so the limits of the shop hold for a day.
	std::map<int, Daily> bought;
	FIELDS(free, score, bought);
};

constexpr int bigWheel = 8, freeSpins = 3, spinPrice = 50, tenSpinsPrice = 450, scoreForSpin = 10;
constexpr Goods wheelPrizes[] = {{1000, 100'000}, {61003, 2}, {1021, 6},   {1001, 200},
                                 {64001, 4},      {61002, 6}, {63001, 20}, {391'018, 1}};

struct ScoreOffer {
	int id;
	Goods goods;
	int limit, price;
};
constexpr ScoreOffer scoreShop[] = {{1, {61003, 5}, 5, 50},   {2, {anyCrystal, 20}, 10, 30}, {3, {63001, 50}, 5, 60},
                                    {4, {64001, 10}, 3, 120}, {5, {391'019, 1}, 1, 400},     {6, {1022, 5}, 5, 80}};

// The result must come in as Play::Done, as it is only written on a refusal, and the last line
// reads it to return 0 spins.
int spend(BigWheelState& state, Game& game, Player& player, int times, Play& result) {
	const int left = state.free.left(game, freeSpins);
	// Free spins are used if they cover the whole request, and are never mixed with paid ones.
	// With 1 left, a request for 10 costs 450 and keeps the free spin, while a request for 3 is
	// refused, since only 1 or 10 can be bought.
	if (secondsLeft(game, bigWheel) == 0)
		result = Play::Over;
	else if (left > 0 && times >= 1 && times <= left)
		state.free.use(game, times);
	else if (times != 1 && times != 10)
		result = Play::NoSpins;
	else if (!pay(player, {.golds = times == 1 ? spinPrice : tenSpinsPrice}))
		result = Play::NoDiamonds;
	return result == Play::Done ? times : 0;
}

} // namespace

void bigWheelModule(Game& game) {
	addActivity(game, {.type = bigWheel, .days = 4, .waits = [&game](Player& player) {
		                   return player.state<BigWheelState>().free.left(game, freeSpins) > 0;
	                   }});
	game.answer(30070, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = player.state<BigWheelState>();
		out.write<"hiii">(state.free.left(game, freeSpins), spinPrice, tenSpinsPrice, secondsLeft(game, bigWheel));
		int sector = 0;
		out.list(wheelPrizes, [&](const Goods& prize) { out.write<"cii">(++sector, prize.type, prize.num); });
		out.write<"i">(state.score);
		out.list(scoreShop, [&](const ScoreOffer& each) {
			// The state is const here, so an offer not yet bought is looked up and shown as 0
			// rather than added.
			auto had = state.bought.find(each.id);
			out.write<"iiiiii">(each.id, fitted(player, each.goods).type, each.goods.num, each.limit,
			                    had == state.bought.end() ? 0 : had->second.used(game), each.price);
		});
	});
	game.answer(30071, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		auto& state = player.state<BigWheelState>();
		Play result = Play::Done;
		std::vector<int> sectors;
		for (int times = spend(state, game, player, in.read<"c">(), result); times > 0; --times) {
			// The last prize is rare.
			int sector = game.chance.between(1, static_cast<int>(std::size(wheelPrizes)));
			// Four times in five the last sector turns into the first. The last prize so comes up
			// in 1 of 40 spins, and the first in 9 of 40 instead of 5.
			if (sector == static_cast<int>(std::size(wheelPrizes)) && game.chance.between(1, 5) > 1) sector = 1;
			sectors.push_back(sector);
			state.score += scoreForSpin;
			receive(player, {wheelPrizes[sector - 1]});
		}
		out.write<"ci">(result, player.golds);
		out.list<"c">(sectors);
	});
	game.answer(30072, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Failed, Done, Over = 7, NoScore = 31, LimitReached = 32 };
		const int id = in.read<"i">();
		auto& state = player.state<BigWheelState>();
		auto found = std::ranges::find(scoreShop, id, &ScoreOffer::id);
		// An unknown id must be ruled out first, because the later checks read the offer and make
		// a counter for its id.
		const int result = found == std::end(scoreShop)                     ? Failed
		                   : secondsLeft(game, bigWheel) == 0               ? Over
		                   : state.bought[id].left(game, found->limit) == 0 ? LimitReached
		                   : state.score < found->price                     ? NoScore
		                                                                    : Done;
		constexpr int unused = 0;
		out.write<"cii">(result, unused, unused);
		if (result != Done) return;
		// Score and limit change only here, after all checks, so a refused purchase costs nothing.
		state.score -= found->price;
		state.bought[id].use(game);
		give(player, {fitted(player, found->goods)});
	});
}

} // namespace localserver
