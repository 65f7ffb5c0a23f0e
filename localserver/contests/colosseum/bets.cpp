/*
 * Runs the betting on the tournament, from the offers through the stakes to the payment. Messages
 * 57105 and 57106 show whom one can bet on, 57107 and 57108 both end in place(), and 57109 lists
 * the player's own bets. settleBets pays once a match is decided. Bets are reached through betsOf,
 * which drops those of another tournament day, while coins and the count of right guesses stay.
 */
#include "localserver/contests/colosseum/Tournament.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

/// The guess coins of a player, and what it has bet on the present tournament.
struct BetState {
	static constexpr const char* name = "colosseumBets";
	struct Bet {
		/// The match from 0, or -1 for the champion; and on whom.
		int match = 0, player = 0;
		// The rate is in hundredths: 190 pays 1.9 times the stake. It is set when the bet is
		// placed and set anew when the bet wins.
		int stake = 0, rate = 0, won = 0;
		/// How likely the victories were that it has needed so far.
		double chance = 1;
		/// 1 won, 0 lost, 2 open.
		int result = 2;
		FIELDS(match, player, stake, rate, won, chance, result);
	};

	// The daily coins come on top at the first look, as paidDay still differs from today: a new
	// player then sees 1200.
	int coins = 1000;
	/// The day of the latest coins that came by themselves.
	int paidDay = 0;
	/// The day of the tournament, and the bets on it.
	int day = 0;
	std::vector<Bet> bets;
	/// How often the player has guessed right.
	int guessed = 0;

	FIELDS(coins, paidDay, day, bets, guessed);
};

constexpr int onChampion = -1, leastStake = 100;

BetState& betsOf(const TournamentState& state, Player& player) {
	auto& own = player.state<BetState>();
	// Stores the new day and compares the old one in one step, so the bets are cleared once per
	// tournament and not at each call.
	if (std::exchange(own.day, state.day) != state.day) own.bets.clear();
	return own;
}

/// In hundredths; the house keeps a little.
int rateFor(int chance) { return std::clamp(9500 / std::max(1, chance), 101, 2000); }

/// What others have bet: much on the likely ones.
int crowdOn(int chance, int player) { return 120 * chance + player % 97; }

// Goes through all the recorded players on each call. With onChampion as the match it adds up the
// bets on the title.
int stakesOn(Game& game, const TournamentState& state, int match, int player) {
	int all = 0;
	for (auto& other : game.records.players)
		for (const auto& bet : betsOf(state, other).bets)
			if (bet.match == match && bet.player == player) all += bet.stake;
	return all;
}

/// The codes are those of the client's texts.
enum class BetResult { Done = 1, TooPoor = 5, DoesNotFight, TooLittle, TooMuch, OnAnother, TooLate, BothSides };

BetResult place(Game& game, Player& player, int match, int on, int stake) {
	using enum BetResult;
	const auto& state = tournament(game);
	auto& own = betsOf(state, player);
	int& coins = guessCoins(game, player);
	const bool champion = match == onChampion;
	// Worked out before the checks below, so the range is tested here too: a wrong match gives 0
	// and doesn't reach chanceInMatch.
	const int chance = champion                                            ? chanceOfTitle(game, state, on)
	                   : match >= 0 && match < TournamentState::matchCount ? chanceInMatch(game, state, match, on)
	                                                                       : 0;
	auto fights = [&](int side) { return side >= 0 && state.entries[static_cast<size_t>(side)].player == on; };
	if (champion ? chance == 0 : match < 0 || match >= TournamentState::matchCount) return DoesNotFight;
	if (!champion) {
		const auto& sides = state.matches[static_cast<size_t>(match)];
		if (!fights(sides.first) && !fights(sides.second)) return DoesNotFight;
	}
	// Only the next undecided match takes bets, so later ones are refused as well. The title can
	// be bet on until the final is decided.
	if (champion ? state.next() == TournamentState::matchCount : state.next() != match) return TooLate;
	// One bet for each match and one for the champion. A second is refused even on the same
	// player; the code only tells which case it was.
	for (const auto& bet : own.bets)
		if (bet.match == match) return champion || bet.player == on ? OnAnother : BothSides;
	if (stake < leastStake) return TooLittle;
	if (stake > (champion ? 2'000 : 20'000)) return TooMuch;
	if (stake > coins) return TooPoor;
	coins -= stake;
	// A chance of 50 gives 9500 / 50 = 190. At 95 the quotient 100 is raised to 101, and at 4 the
	// quotient 2375 is cut to 2000.
	own.bets.push_back({.match = match, .player = on, .stake = stake, .rate = rateFor(chance)});
	return Done;
}

std::string nameOf(Game& game, int id) {
	const auto* player = game.people.find(id);
	return player ? player->name : "";
}

void writeNext(Game& game, Player& player, MessageWriter& out) {
	const auto& state = tournament(game);
	const int match = state.next();
	std::vector<int> sides;
	if (state.entries.size() == TournamentState::entrants) {
		// After the final the champion stands alone in the list, with a chance of 100.
		if (match == TournamentState::matchCount)
			sides = {state.matches.back().winner};
		else
			for (int side :
			     {state.matches[static_cast<size_t>(match)].first, state.matches[static_cast<size_t>(match)].second})
				if (side >= 0) sides.push_back(state.entries[static_cast<size_t>(side)].player);
	}
	// Has to come before the list is written, which uses each player found without another check.
	std::erase_if(sides, [&](int id) { return !game.people.find(id); });
	const auto& bets = betsOf(state, player).bets;
	// The client counts matches from 1: 0 means there is nobody to show, and 8 that the final is
	// over.
	out.write<"ci">(sides.empty() ? 0 : match + 1,
	                match < TournamentState::matchCount ? secondsUntilMatch(game, state, match) : 0);
	out.list(sides, [&](int id) {
		const auto& one = *game.people.find(id);
		const int chance = match < TournamentState::matchCount ? chanceInMatch(game, state, match, id) : 100;
		const bool supported =
		    std::ranges::any_of(bets, [&](const BetState::Bet& bet) { return bet.match == match && bet.player == id; });
		auto entry = std::ranges::find(state.entries, id, &Entry::player);
		out.write<"ihhscciiiic">(id, serverId, platformId, one.name, one.job, one.state<FashionState>().worn, 0,
		                         entry->power, crowdOn(chance, id) + stakesOn(game, state, match, id), rateFor(chance),
		                         supported);
	});
	out.write<"i">(guessCoins(game, player));
}

void writeBets(Game& game, Player& player, MessageWriter& out) {
	const auto& state = tournament(game);
	// A copy, so that putting the latest bets first leaves the stored order as it is.
	auto bets = betsOf(state, player).bets;
	std::ranges::reverse(bets);
	std::vector<BetState::Bet> champion, matches;
	for (const auto& bet : bets) (bet.match == onChampion ? champion : matches).push_back(bet);
	out.list(champion, [&](const BetState::Bet& bet) {
		const auto* on = game.people.find(bet.player);
		out.write<"ihhsciiiic">(bet.player, serverId, platformId, on ? on->name : "",
		                        on ? on->state<FashionState>().worn : 0, on ? on->job : 1, bet.rate, bet.stake, bet.won,
		                        bet.result);
	});
	out.list(matches, [&](const BetState::Bet& bet) {
		// Can serve as an index because place() takes only matches from 0 to 6 besides onChampion,
		// which was sorted out above.
		const auto& match = state.matches[static_cast<size_t>(bet.match)];
		for (int side : {match.first, match.second}) {
			const auto* one = game.people.find(state.entries[static_cast<size_t>(side)].player);
			out.write<"sici">(one ? one->name : "", 0, one ? one->job : 1, one ? one->state<FashionState>().worn : 0);
		}
		out.write<"siiic">(nameOf(game, bet.player), bet.stake, bet.rate, bet.won, bet.result);
	});
}

} // namespace

int& guessCoins(const Game& game, Player& player) {
	constexpr int everyDay = 200;
	auto& own = player.state<BetState>();
	// Comes once on a day when somebody asks for the coins. Days without a call aren't made up
	// for: after a week away it is still 200.
	if (std::exchange(own.paidDay, game.today()) != game.today()) own.coins += everyDay;
	return own.coins;
}

// Goes through all the recorded players, so bets are paid whether or not their owners look.
// Nothing here marks a match as settled: each has to be passed once, as a second call would pay
// again.
void settleBets(Game& game, const TournamentState& state, int match) {
	const int winner = state.matches[static_cast<size_t>(match)].winner;
	const bool isFinal = match + 1 == TournamentState::matchCount;
	for (auto& player : game.records.players) {
		auto& own = betsOf(state, player);
		for (auto& bet : own.bets) {
			if (bet.match != match && bet.match != onChampion) continue;
			// Line-ups may have changed since: the odds at the beginning of each match count.
			if (bet.player == winner) bet.chance *= chanceInMatch(game, state, match, winner) / 100.0;
			// Before the final a bet on the champion only gathers chances. It stays open even when
			// its player is already out.
			if (bet.match == onChampion && !isFinal) continue;
			bet.result = bet.player == winner;
			if (bet.result != 1) continue;
			// For the title the chances of the single victories are multiplied: 80, 50 and 50 per
			// cent make 0.2, so the rate is 9500 / 20 = 475.
			bet.rate = rateFor(static_cast<int>(std::lround(100 * bet.chance)));
			// The stake was taken when the bet was placed and is part of this sum: 1000 at 475
			// brings 4750.
			bet.won = static_cast<int>(int64_t(bet.stake) * bet.rate / 100);
			own.coins += bet.won;
			++own.guessed;
			// Each threshold is tested at each right guess, so winBadge is called again for badges
			// reached before.
			for (auto [badge, times] : {std::pair{11, 1}, {12, 10}, {13, 50}})
				if (own.guessed >= times) winBadge(player, badge);
		}
	}
}

void answerBets(Game& game) {
	game.answer(57105, [&](Player& player, MessageReader&, MessageWriter& out) { writeNext(game, player, out); });
	game.answer(57106, [&](Player&, MessageReader&, MessageWriter& out) {
		const auto& state = tournament(game);
		std::vector<const Entry*> candidates;
		// With the final decided nobody is offered, in line with place(), which then refuses bets
		// on the title.
		const bool open = state.next() < TournamentState::matchCount;
		for (const auto& entry : state.entries)
			if (open && chanceOfTitle(game, state, entry.player) > 0 && game.people.find(entry.player))
				candidates.push_back(&entry);
		out.list(candidates, [&](const Entry* entry) {
			const int chance = chanceOfTitle(game, state, entry->player);
			out.write<"ihhsiii">(entry->player, serverId, platformId, nameOf(game, entry->player), entry->power,
			                     crowdOn(chance, entry->player) + stakesOn(game, state, onChampion, entry->player),
			                     rateFor(chance));
		});
	});
	game.answer(57107, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [on, stake] = in.read<"ki">();
		out.write<"c">(place(game, player, onChampion, on.id, stake));
	});
	game.answer(57108, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [match, on, stake] = in.read<"cki">();
		// Matches count from 1 in the message. Without this test a 0 would become -1, which is
		// onChampion, and be taken as a bet on the title.
		out.write<"c">(match < 1 ? BetResult::DoesNotFight : place(game, player, match - 1, on.id, stake));
	});
	game.answer(57109, [&](Player& player, MessageReader&, MessageWriter& out) { writeBets(game, player, out); });
}

} // namespace localserver
