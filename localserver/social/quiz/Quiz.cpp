/*
 * Runs a daily quiz of ten questions, with prizes for the right answers of a day, points for a
 * shop, and weekly titles. The messages go through stateOf(), which starts a new day or week when
 * a player is first seen in it, so nothing has to run at midnight. questionOf() works out the
 * question from the day, the player and the number of answers, and answerQuestion() accepts just
 * that one. Ranking and titles both count through rightInWeek(), which reads the state of real
 * players and computes a result for invented ones.
 */
#include "localserver/social/quiz/Quiz.h"

#include "config/Contest.h"
#include "config/Feature.h"
#include "localserver/Rounds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/items/bag/pointsShop.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/crystals.h"
#include "localserver/standings.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

using Config::Contest;

enum class QuizResult {
	Failed = 0,
	Done = 1,
	NoQuestion = 2,
	WrongNumber = 3,
	Answered = 4,
	Wrong = 5,
	TooFew = 6,
	Taken = 7,
	Closed = 9,
};

// A day without mistakes brings 50 points.
constexpr int questionsADay = 10, pointsForRight = 5;
/// Until the questions of the day are collected.
int secondsLeft(const Game& game) { return Config::secondsLeft("quiz", game.now()); }

constexpr int rightAnswers[] = {1, 3, 5, 7, 9, 10};
constexpr PrizeSteps prizes{
    .amounts = rightAnswers, .firstGift = 340'001, .notYet = QuizResult::TooFew, .taken = QuizResult::Taken};

/// The titles of the week's best.
struct Band {
	int from, to, title;
};
// Places without a gap or overlap, so that a player fits one band at most; places 4 to 20 share
// title 40.
constexpr Band bands[] = {{1, 1, 37}, {2, 2, 38}, {3, 3, 39}, {4, 20, 40}};

constexpr Ware wares[] = {{anyCrystal, 20, 8}, {61001, 30, 6}, {61002, 5, 10},   {61003, 3, 15}, {63001, 10, 8},
                          {64001, 3, 14},      {1021, 3, 20},  {1022, 2, 25},    {24001, 1, 6},  {24002, 1, 12},
                          {24003, 1, 18},      {24004, 1, 18}, {1000, 30'000, 3}};

// Has to come before any use of the daily or weekly counts, which may still be those of an earlier
// day. The exchange stores the new day and compares the old one, so the reset happens once. Points
// and the stall stay.
QuizState& stateOf(const Game& game, Player& player) {
	auto& state = player.state<QuizState>();
	if (std::exchange(state.day, game.today()) != game.today()) {
		state.answered = state.right = 0;
		state.taken.clear();
	}
	if (std::exchange(state.week, weekOf(game.today())) != weekOf(game.today())) state.rightThisWeek = 0;
	return state;
}

/// Right answers of a week, of which so many days have ended at midnight. Invented players know more or less, have
/// better and worse days, and take part at an hour of their own.
int rightInWeek(const Player& player, int week, int days, int hour = 0) {
	if (!player.invented) {
		const auto& state = player.state<QuizState>();
		return state.week == week ? state.rightThisWeek : 0;
	}
	// Wits last for the week, and each day adds -1 to 2 to them. With 9 a day gives 8 to 10 right
	// answers, as more are cut off; with 0 it gives 0 to 2.
	const int wits = (player.id * 31 + week * 17) % 10;
	// Counts today as well once the player's hour has passed: an id with remainder 5 joins at 6
	// o'clock, and from 20 o'clock on all have. The default hour of 0 adds nobody, as a finished
	// week needs.
	if (player.id % 20 < hour) ++days;
	int right = 0;
	for (int day = 1; day <= days; ++day)
		right += std::clamp(wits - 1 + (player.id * 7 + week + day * 5) % 4, 0, questionsADay);
	return right;
}

std::vector<Standing> ranking(Game& game) {
	// On weekday 3 two days have ended; the hour decides which invented players have already
	// played today.
	const int ended = weekdayOf(game.now()) - 1, hour = secondsOfDay(game.now()) / oneHour;
	return standings(game,
	                 [&](const Player& player) { return rightInWeek(player, weekOf(game.today()), ended, hour); });
}

/// Gives the titles of a week that has ended, and takes those of the week before back.
void honour(Game& game, int week) {
	constexpr int wholeWeek = 7;
	const auto all = standings(game, [&](const Player& player) { return rightInWeek(player, week, wholeWeek); });
	// Each band is set or cleared for each player, which is how last week's titles go away. Only
	// those with a role receive titles.
	for (auto& player : game.records.players) {
		const int place = placeOf(all, player);
		for (const Band& band : bands) holdTitle(player, band.title, place >= band.from && place <= band.to);
	}
}

void writeState(const Game& game, MessageWriter& out, Player& player) {
	using enum QuizResult;
	const auto& state = stateOf(game, player);
	// After the tenth answer the count sent stays at 10, and the finished sign tells that nothing
	// is left to answer.
	const bool finished = state.answered >= questionsADay;
	const bool open = secondsLeft(game) > 0;
	out.write<"c">(open ? Done : Closed);
	out.write<"ihihhicc">(state.points, std::min(state.answered + 1, questionsADay), questionOf(game, player),
	                      state.right, questionsADay, secondsLeft(game), finished || !open,
	                      prizes.wait(state.right, state.taken));
}

/// The chosen options as letters, in their order.
std::string lettersOf(const std::vector<int>& options) {
	// Option 1 becomes A, so 1 and 3 give "AC". The order is kept as sent: 3 and 1 give "CA",
	// which is another answer.
	std::string letters;
	for (int option : options) letters += static_cast<char>('A' + option - 1);
	return letters;
}

QuizResult answerQuestion(Game& game, Player& player, int count, int id, const std::vector<int>& options) {
	using enum QuizResult;
	auto& state = stateOf(game, player);
	if (secondsLeft(game) <= 0) return Closed;
	// With three answered, count 3 is a repeat and gets Answered, 4 goes on, and 5 gets
	// WrongNumber. Nothing is changed by any of these refusals.
	if (count <= state.answered) return Answered;
	if (count != state.answered + 1 || count > questionsADay) return WrongNumber;
	// Must be compared before answered grows, since questionOf() depends on it. It also keeps the
	// id from the client from choosing the entry of Contest below.
	if (id != questionOf(game, player)) return NoQuestion;
	// A wrong answer uses the question up too.
	++state.answered;
	if (lettersOf(options) != Contest[id].solutionTure) return Wrong;
	++state.right;
	++state.rightThisWeek;
	state.points += pointsForRight;
	return Done;
}

QuizResult takePrize(Game& game, Player& player, int right) {
	auto& state = stateOf(game, player);
	return prizes.take(game, player, right, state.right, state.taken);
}

void writeRanking(Game& game, MessageWriter& out, Player& player) {
	constexpr size_t most = 20;
	// Called only for its reset, so that the count read below belongs to this week.
	stateOf(game, player);
	auto all = ranking(game);
	// The own place is looked up before the list is cut to 20, so that those further down learn
	// theirs too.
	out.write<"iii">(player.state<QuizState>().rightThisWeek * pointsForRight, placeOf(all, player),
	                 secondsLeft(game, weekNow(game)));
	if (all.size() > most) all.resize(most);
	out.list(all, [&](const Standing& one) {
		out.write<"hiscih">(one.place, one.value * pointsForRight, one.player->name, one.player->job,
		                    teamPowerOf(*one.player), one.value);
	});
}

} // namespace

int questionOf(const Game& game, const Player& player) {
	// Everybody has other questions every day, none twice.
	const int number = std::max(1, static_cast<int>(Contest.size()));
	// Taken as it stands, without a reset: callers go through stateOf() first, or yesterday's
	// count would shift the question.
	const int answered = player.state<QuizState>().answered;
	// Each day moves on by ten, so it starts where the day before ended. On day 2, player 1 with
	// three answers and 100 questions gets 20 + 3 + 37 = 60, hence question 61. The sum is 64 bits
	// wide, and number is at least 1, so an empty table doesn't divide by zero.
	return 1 + static_cast<int>((int64_t(game.today()) * questionsADay + answered + player.id * 37) % number);
}

void quizModule(Game& game) {
	game.answer(61300, [&](Player& player, MessageReader&, MessageWriter& out) { writeState(game, out, player); });
	game.answer(61301, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [count, id] = in.read<"ci">();
		std::vector<int> options;
		for (int option : in.list<"c">()) options.push_back(option);
		out.write<"c">(answerQuestion(game, player, count, id, options));
	});
	game.answer(61302, [&](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = stateOf(game, player);
		out.write<"h">(state.right);
		out.list(prizes.show(state.right, state.taken),
		         [&](const Step& prize) { out.write<"hci">(prize.amount, newSign(prize.sign), prize.gift); });
	});
	game.order<"h">(61303, takePrize);
	game.answer(61304, [&](Player& player, MessageReader&, MessageWriter& out) { writeRanking(game, out, player); });
	game.answer(61305, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ii">(placeOf(ranking(game), player), secondsLeft(game, weekNow(game)));
		out.list(bands, [&](const Band& band) { out.write<"hhi">(band.from, band.to, band.title); });
	});
	// The shop gets references into the state, so what it takes is gone from the points at once.
	// The ranking counts right answers instead, so buying costs no place.
	answerPointsShop(game, {.question = 61306,
	                        .wares = wares,
	                        .refreshPrice = 5,
	                        .stall = [](Player& player) -> Stall& { return player.state<QuizState>().stall; },
	                        .points = [](Player& player) -> int& { return player.state<QuizState>().points; }});
	// The start of the round is turned into the same week number that stateOf() stores, or
	// rightInWeek() would find no real player's answers.
	follow(game, {.name = "quiz",
	              .present = [&] { return weekNow(game); },
	              .settle = [&](const Round& week) { honour(game, weekOf(dayOf(week.start))); }});
}

} // namespace localserver
