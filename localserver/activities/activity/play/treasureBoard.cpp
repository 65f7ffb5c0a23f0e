/*
 * Runs a board of sixteen prizes for each player, on which single or tenfold draws are bought.
 * Every request first goes through boardOf, which lays out a new board when the run of the
 * activity has changed; fill chooses its prizes, land picks a place and win pays it out. The state
 * ties the requests together: refreshes set the next price, and a sign drawn in one request can
 * still multiply a prize won in a later one.
 */
#include "config/Elves.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/receive.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// The prizes on a player's board, how often it has drawn, and how many times a sign brings the next prize, or 0.
struct TreasureBoardState {
	static constexpr const char* name = "treasureBoard";
	double began = 0;
	// The multiplier is kept with the board because the draw that uses it up may come in another
	// request than the one that hit the sign.
	int draws = 0, refreshes = 0, multiplier = 0;
	std::vector<std::pair<int, int>> prizes;
	FIELDS(began, draws, refreshes, multiplier, prizes);
};

constexpr int treasureBoard = 30, places = 16, drawPrice = 200, tenDrawsPrice = 1800, refreshPrice = 20,
              mostForRefresh = 200;
/// The first one doubles a prize, the last one brings it five times.
constexpr int firstSign = 80'001, signs = 4;
/// Gifts that stand for a pet, one for each that can join somebody.
constexpr int firstPet = 900'001;
constexpr Goods common[] = {{1000, 300'000}, {1001, 100}, {anyCrystal, 40}, {61002, 15},  {61003, 5},   {63001, 80},
                            {64001, 15},     {1022, 8},   {391'006, 1},     {391'035, 1}, {391'040, 1}, {1023, 3}};

/// Two pets, two signs, and the rest of what trainers need.
void fill(TreasureBoardState& state, const Player& player, engine::Random& chance) {
	// Only the prizes are replaced. Draws, refreshes and a waiting multiplier outlive a bought
	// refresh.
	state.prizes.clear();
	// All places get a common prize first, so the size is right before four of them are
	// overwritten by index below.
	for (int place = 0; place < places; ++place) {
		const Goods each = fitted(player, chance.pick(common));
		state.prizes.push_back({each.type, each.num});
	}
	// Counts the pets that can join, so that the types drawn run from 900'001 up to 900'000 plus
	// that count.
	const auto pets = static_cast<int>(std::ranges::count_if(Config::Elves, &Config::ElvesRow::canJoin));
	for (int place : {4, 12}) state.prizes[static_cast<size_t>(place)] = {firstPet + chance.between(0, pets - 1), 1};
	// The lower of two draws makes high signs rare: of 16 equally likely pairs, 7 give the first
	// sign, 5 the second, 3 the third and 1 the last.
	auto rare = [&] { return std::min(chance.between(0, signs - 1), chance.between(0, signs - 1)); };
	for (int place : {0, 8}) state.prizes[static_cast<size_t>(place)] = {firstSign + rare(), 1};
}

TreasureBoardState& boardOf(Game& game, Player& player) {
	auto& state = player.state<TreasureBoardState>();
	const double began = runOf(game, treasureBoard).start;
	// A board belongs to the run whose start it remembers. The test of the size also catches a
	// state that was never filled, whatever its start is. Renewing it sets draws, refreshes and
	// the multiplier back to 0.
	if (state.began != began || state.prizes.size() != places) {
		state = {.began = began};
		fill(state, player, game.chance);
	}
	return state;
}

int priceOfRefresh(const TreasureBoardState& state) {
	// The price climbs by 20 with each refresh: 20 for the first, 40 for the second, and 200 from
	// the tenth on.
	return std::min(refreshPrice * (state.refreshes + 1), mostForRefresh);
}

bool isSign(int type) { return type >= firstSign && type < firstSign + signs; }
bool isPet(int type) { return type >= firstPet && type < 1'000'000; }

/// Gives what a place holds, as many times as the sign before it says; a sign is for the next one.
std::pair<int, int> win(Game& game, Player& player, TreasureBoardState& state, int place) {
	auto [type, num] = state.prizes[static_cast<size_t>(place)];
	if (isSign(type)) {
		// Sign 80'001 gives 2 and 80'004 gives 5. Signs hit one after another don't add up, the
		// larger one stays.
		state.multiplier = std::max(state.multiplier, type - firstSign + 2);
		return {type, num};
	}
	// Takes the multiplier and clears it in one step, so it serves a single prize. Without a sign
	// it is 0, which counts as 1.
	num *= std::max(1, std::exchange(state.multiplier, 0));
	if (isPet(type))
		for (int i = 0; i < num; ++i) receive(player, unpack(player, type, game.chance));
	else
		receive(player, {{type, num}});
	return {type, num};
}

/// A place of the board; those with pets are hit seldom.
int land(const TreasureBoardState& state, engine::Random& chance) {
	int place = chance.between(0, places - 1);
	constexpr int seldom = 4;
	// Three times out of four a hit on a pet moves on to the next place, so each pet place comes
	// up once in 64 draws. Pets lie at 4 and 12, so the step ends at 5 or 13 and stays on the
	// board.
	if (isPet(state.prizes[static_cast<size_t>(place)].first) && chance.between(1, seldom) > 1) ++place;
	return place;
}

void writePrizes(MessageWriter& out, const TreasureBoardState& state) {
	int number = 0;
	out.list(state.prizes, [&](const auto& prize) { out.write<"cii">(++number, prize.first, prize.second); });
}

} // namespace

void treasureBoardModule(Game& game) {
	addActivity(game, {.type = treasureBoard, .days = 3});
	game.answer(30240, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = boardOf(game, player);
		out.write<"iiic">(secondsLeft(game, treasureBoard), state.draws, priceOfRefresh(state), state.multiplier);
		writePrizes(out, state);
	});
	game.answer(30241, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = boardOf(game, player);
		// Paying comes last in the chain, as it is the only test that takes something: nothing is
		// charged once the activity is over.
		const Play result = secondsLeft(game, treasureBoard) == 0            ? Play::Over
		                    : !pay(player, {.golds = priceOfRefresh(state)}) ? Play::NoDiamonds
		                                                                     : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		// Counted after paying and before the answer, so the price sent is that of the next
		// refresh.
		++state.refreshes;
		fill(state, player, game.chance);
		out.write<"i">(priceOfRefresh(state));
		writePrizes(out, state);
	});
	game.answer(30242, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int times = in.read<"c">();
		auto& state = boardOf(game, player);
		// The number of draws is tested first, because the price treats whatever is not 1 as ten.
		const Play result = times != 1 && times != 10                                         ? Play::Failed
		                    : secondsLeft(game, treasureBoard) == 0                           ? Play::Over
		                    : !pay(player, {.golds = times == 1 ? drawPrice : tenDrawsPrice}) ? Play::NoDiamonds
		                                                                                      : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		std::vector<std::pair<int, int>> won;
		int place = 0;
		for (int i = 0; i < times; ++i) {
			// Draws don't use up the board: a place can be hit again, even within the same ten. A
			// sign among them works on the next draw in the loop.
			place = land(state, game.chance);
			won.push_back(win(game, player, state, place));
		}
		state.draws += times;
		// Only the last place is sent, counted from 1 as in the list of prizes; the winnings of
		// all draws follow it.
		out.write<"ic">(state.draws, place + 1);
		out.list<"ii">(won);
	});
}

} // namespace localserver
