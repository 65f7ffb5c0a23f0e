/*
 * Runs a match-three game whose moves the client plays out and the server works out again. stateOf
 * comes first in the handlers that use a player's state: it resets what belongs to a past week or
 * day and makes sure there is a board. play then compares a move with the rules' own result before
 * it counts steps and points. The week's score feeds the milestones' gifts and the ranking, from
 * which honour hands out titles once the week is over.
 */
#include "localserver/games/matchThree/MatchThree.h"

#include "localserver/Game.h"
#include "localserver/Rounds.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/standings.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

using namespace mirevale::matchThree;
namespace Rules = mirevale::matchThree::MatchThreeAlgorithm;

// These numbers are sent to the client as they are, and prizes answers with two of them, so a
// changed value changes the messages.
enum class MatchThreeResult {
	Failed = 0,
	Done = 1,
	AllBought = 3,
	NoDiamonds = 4,
	NoGamesLeft = 5,
	NotYet = 6,
	HadIt = 7,
	NoSteps = 8,
	NoSuchPlace = 9,
	NothingToRemove = 10,
	StepsLeft = 11
};

// One purchase is 5 steps for 20 golds, and 60 a day make 300 steps at most. The day's first game
// isn't counted in dayGames, so a limit of 5 allows four new starts after games that were played
// out.
constexpr int side = MatchThreeState::side, stepsOfPurchase = 5, price = 20, mostPurchases = 60, gamesOfDay = 5;

/// What reaching a score within a week brings.
constexpr int milestones[] = {500, 1500, 3000, 5000, 8000, 12000, 17000, 23000, 30000, 40000};
constexpr PrizeSteps prizes{
    .amounts = milestones, .firstGift = 340'071, .notYet = MatchThreeResult::NotYet, .taken = MatchThreeResult::HadIt};

/// The title that a place of the week's ranking brings.
constexpr struct Band {
	int from, to, title;
} bands[] = {{1, 1, 23}, {2, 3, 24}, {4, 10, 25}, {11, 50, 26}};
/// The one of whoever has played at all.
constexpr int playerTitle = 27;
constexpr size_t shownPlaces = 50;

/// Everybody who has scored in a week. Invented players go on scoring while it lasts.
std::vector<Standing> ranking(Game& game, int weekNumber) {
	const double passed = (game.now() - midnightOf(weekNumber * 7 - 3)) / oneDay;
	return standings(game, [&](const Player& player) {
		const auto& state = player.state<MatchThreeState>();
		// A state is reset only when its player's next message comes, so it may still hold another
		// week's score, which must not count here.
		if (!player.invented) return state.week == weekNumber ? state.weekScore : 0;
		// The seed depends on the player and the week alone. Each call thus draws the same
		// eagerness, and the score can only rise during the week without being stored anywhere.
		engine::Random chance(static_cast<uint64_t>(player.id) * 1000 + static_cast<uint64_t>(weekNumber));
		// Most play now and then, a few every game of every day.
		const int eagerness = chance.between(15, 290);
		// The square spreads the scores widely: at the week's end an eagerness of 15 gives 225,
		// cut to 220, and one of 290 gives 84100. Halfway through the week, 100 stands at 5000.
		return static_cast<int>(eagerness * eagerness * std::clamp(passed / 7, 0.0, 1.0)) / 10 * 10;
	});
}

void startGame(Game& game, MatchThreeState& state) {
	Board board;
	// As used here, checkValid gives 1 for a board with matches still to clear, -1 for one without
	// a move and 0 for one ready to play. Only the last may start a game.
	do board = Rules::randomMap(side, Rules::kinds, game.chance);
	while (Rules::checkValid(board) != 0);
	state.setBoard(board);
	state.score = state.purchases = 0;
	// Steps that are left on a board without a move were bought.
	state.step = std::max(state.step, MatchThreeState::stepsOfGame);
}

/// Gives the titles of a week that has ended, and takes those of the week before back.
void honour(Game& game, int week) {
	const auto all = ranking(game, week);
	for (auto& player : game.records.players) {
		const int place = placeOf(all, player);
		// The bands don't overlap, so a place gets one title at most, and the call for every other
		// band takes that one back. Place 3 holds 24 and loses 23, 25 and 26.
		for (const Band& band : bands) holdTitle(player, band.title, place >= band.from && place <= band.to);
	}
}

/// A player's state today.
MatchThreeState& stateOf(Game& game, Player& player) {
	auto& state = player.state<MatchThreeState>();
	const int today = game.today(), thisWeek = weekOf(today);
	if (state.week != thisWeek) {
		state.week = thisWeek;
		state.weekScore = 0;
		state.claimed.clear();
	}
	if (state.day != today) {
		state.day = today;
		state.dayScore = state.dayPurchases = state.dayGames = 0;
		// What was played to its end yesterday makes room for a new game.
		if (state.step == 0) state.tiles.clear();
	}
	// New states and those cleared above get their board here, so callers can rely on a full one.
	// A game with steps left goes on past midnight with its own score; only the counters of the
	// day begin anew.
	if (state.tiles.size() != size_t(side * side)) startGame(game, state);
	return state;
}

int secondsOfWeek(const Game& game) { return secondsLeft(game, weekNow(game)); }

/// Whether a board is what the rules make of one, but for the new tiles at the top, which are the client's.
bool follows(const Board& sent, const Board& own, const Resolution& done) {
	for (size_t i = 0; i < done.fallen.size(); ++i) {
		const Spot p = MatchThreeState::spotOf(i);
		const bool isNew = done.fallen[i] == 0;
		// A zero in fallen marks a tile that came in from above. The client picks its value, so it
		// need only be an ordinary one of a known kind; every other tile has to match exactly.
		if (isNew ? sent[p].ex != Ordinary || sent[p].value < 1 || sent[p].value > Rules::kinds : sent[p] != own[p])
			return false;
	}
	return true;
}

/// Ten points a tile, and more for what special tiles clear, most in long chains.
int pointsFor(const Resolution& done) {
	// Six tiles removed, with levels of 3 and 2, give 60 + 5 * 1 * 3 + 5 * 2 * 2 = 95.
	int points = 10 * static_cast<int>(done.removed.size());
	for (size_t level = 0; level < done.levels.size(); ++level)
		points += 5 * static_cast<int>((level + 1) * done.levels[level].size());
	return points;
}

// Directions 1 to 4 swap a tile with a neighbour; 0 swaps nothing and clears the matches that are
// already on the board.
struct Move {
	Spot from;
	int direction = 0;
	std::vector<Removed> removed;
	Board board{side};
};

/// Reads a move; one whose board isn't complete gives nothing.
std::optional<Move> readMove(MessageReader& in) {
	Move move;
	std::tie(move.from.x, move.from.y, move.direction) = in.read<"ccc">();
	for (auto [x, y, v, ex] : in.list<"cccc">()) move.removed.push_back({x, y, v, ex});
	const auto cells = in.list<"cccc">();
	if (cells.size() != size_t(side * side)) return std::nullopt;
	for (auto [x, y, v, ex] : cells) {
		// The count alone doesn't prove that the places are on the board, so each is checked
		// before it is used as an index.
		if (!move.board.holds({x, y})) return std::nullopt;
		move.board[{x, y}] = {v, ex};
	}
	return move;
}

MatchThreeResult play(MatchThreeState& state, const Move& move, engine::Random& chance) {
	using enum MatchThreeResult;
	Board board = state.board();
	std::optional<Resolution> done;
	// New tiles from the client can form matches by themselves. These are cleared by moves of
	// direction 0, which cost no step and work even when none is left; until then every swap is
	// refused.
	if (move.direction == 0) {
		if (Rules::checkValid(board) != 1) return NothingToRemove;
		done = Rules::updateMap(board, chance);
	} else {
		constexpr Spot ways[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};
		if (state.step <= 0) return NoSteps;
		if (move.direction < 1 || move.direction > 4 || Rules::checkValid(board) == 1) return Failed;
		// From (3, 4), direction 3 leads to (2, 4).
		const Spot way = ways[move.direction - 1];
		const Spot to{move.from.x + way.x, move.from.y + way.y};
		if (!board.holds(move.from) || !board.holds(to)) return NoSuchPlace;
		done = Rules::swap(board, move.from, to, chance);
	}
	if (!done) return NothingToRemove;
	// What was removed must agree as well as the board. Up to here only a copy was changed, so a
	// refused move leaves the state as it was and costs no step.
	if (done->removed != move.removed || !follows(move.board, board, *done)) return Failed;
	if (move.direction != 0) --state.step;
	const int points = pointsFor(*done);
	state.score += points;
	state.dayScore += points;
	state.weekScore += points;
	// The client's board is kept, not the one worked out here: their new tiles differ, and the
	// next move starts from what the player sees.
	state.setBoard(move.board);
	return Done;
}

} // namespace

void matchThreeModule(Game& game) {
	using enum MatchThreeResult;
	game.answer(57001, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = stateOf(game, player);
		out.write<"iiiihihh">(secondsOfWeek(game), state.weekScore, state.dayScore, state.score, state.step, price,
		                      mostPurchases - state.dayPurchases, state.purchases);
		const Board board = state.board();
		out.write<"h">(side * side);
		for (size_t i = 0; i < size_t(side * side); ++i) {
			const Spot p = MatchThreeState::spotOf(i);
			out.write<"cccc">(p.x, p.y, board[p].value, board[p].ex);
		}
	});

	game.answer(57002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto move = readMove(in);
		auto& state = stateOf(game, player);
		const MatchThreeResult result = move ? play(state, *move, game.chance) : Failed;
		if (result == Done) winTitle(player, playerTitle);
		out.write<"cihii">(result, state.score, state.step, state.weekScore, state.dayScore);
	});

	game.answer(57003, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int times = in.read<"c">();
		auto& state = stateOf(game, player);
		MatchThreeResult result = Done;
		// The limit is checked before pay, so that nobody pays for a refused purchase. After 55
		// purchases a pack of ten is refused, while single ones still go through.
		if (times != 1 && times != 10)
			result = Failed;
		else if (state.dayPurchases + times > mostPurchases)
			result = AllBought;
		else if (!pay(player, {.golds = price * times}))
			result = NoDiamonds;
		if (result == Done) {
			state.step += stepsOfPurchase * times;
			state.purchases += times;
			state.dayPurchases += times;
		}
		out.write<"chihh">(result, state.step, price, mostPurchases - state.dayPurchases, state.purchases);
	});

	game.answer(57004, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = stateOf(game, player);
		out.write<"i">(state.weekScore);
		out.list(prizes.show(state.weekScore, state.claimed),
		         [&](const Step& prize) { out.write<"iic">(prize.amount, prize.gift, newSign(prize.sign)); });
	});

	game.answer(57005, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = stateOf(game, player);
		auto all = ranking(game, state.week);
		// The place is looked up before the list is cut to 50, so players further down learn
		// theirs too.
		out.write<"iii">(state.weekScore, placeOf(all, player), secondsOfWeek(game));
		if (all.size() > shownPlaces) all.resize(shownPlaces);
		out.list(all, [&](const Standing& one) {
			const auto& who = *one.player;
			out.write<"hi">(one.place, one.value);
			out.write<"ksihchc">(who.key(), who.name, teamPowerOf(who), who.state<TitleState>().titles.worn, who.turn,
			                     who.level, who.job);
		});
	});

	game.answer(57006, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = stateOf(game, player);
		out.write<"ii">(placeOf(ranking(game, state.week), player), secondsOfWeek(game));
		out.list(bands, [&](const Band& band) { out.write<"hhi">(band.from, band.to, band.title); });
	});

	game.order<"i">(57007, [](Game& game, Player& player, int score) {
		// Bringing the state up to date first keeps last week's score from earning a gift in this
		// one.
		auto& state = stateOf(game, player);
		return prizes.take(game, player, score, state.weekScore, state.claimed);
	});

	game.answer(57008, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = stateOf(game, player);
		// Nobody is to blame for a board without a move.
		const bool dead = Rules::checkValid(state.board()) == -1;
		MatchThreeResult result = Done;
		// A board without a move is replaced at any time, whatever steps or games are left.
		// Otherwise the steps must be used up, and with dayGames at 4 the day's last game has been
		// played.
		if (!dead && state.step > 0)
			result = StepsLeft;
		else if (!dead && state.dayGames + 1 >= gamesOfDay)
			result = NoGamesLeft;
		if (result == Done) {
			// Only a game that was played out counts towards the day's limit.
			state.dayGames += !dead;
			startGame(game, state);
		}
		out.write<"c">(result);
	});
	// The week's number comes from the start of the round, since today may already belong to the
	// next week when the titles are given.
	follow(game, {.name = "matchThree",
	              .present = [&game] { return weekNow(game); },
	              .settle = [&game](const Round& week) { honour(game, weekOf(dayOf(week.start))); }});
}

} // namespace localserver
