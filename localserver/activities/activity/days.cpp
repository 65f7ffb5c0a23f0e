/*
 * Sets up four activities that reward topping up or showing up on certain days. Two are ladders:
 * addLadder gets their steps, a function that measures how far a player has come, and one that
 * writes the page. The other two register with addActivity and answer their own page and claim
 * messages. There each day is booked once through takeOnce and hasTaken, under the activity's type
 * and a day number, and the claim's answer is written before the goods are given.
 */
#include "localserver/activities/activity/Ladder.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"

#include <chrono>

namespace localserver {

namespace {

// The type numbers under which the activities are registered and then looked up by runOf, hasTaken
// and takeOnce.
constexpr int consecutive = 3, packets = 40, prepaid = 35, holiday = 45;

// ---- Days in a row ----

/// The most days in a row of a run on which a player topped up so much.
int64_t streak(const Player& player, const Round& run, int64_t golds) {
	// Payments are summed by day first, so several small top-ups on one day count together. The
	// map also sorts the days, which the loop below relies on to recognise neighbours.
	std::map<int, int64_t> sums;
	for (const auto& payment : paymentsSince(player, run.start)) sums[dayOf(payment.time)] += payment.golds;
	int best = 0, now = 0, last = 0;
	for (auto [day, sum] : sums) {
		// A day with too little is skipped without resetting the count, as the gap in the day
		// numbers does that. With golds 60 and sums of 60, 30 and 60 on days 100, 101 and 102, day
		// 102 does not follow day 100, so the count starts again at 1 and the best stays 1.
		if (sum < golds) continue;
		now = day == last + 1 ? now + 1 : 1;
		last = day;
		best = std::max(best, now);
	}
	return best;
}

void addConsecutive(Game& game) {
	// Each amount is a tier of three steps. The lambdas hold their own copy, because they run
	// after this function has returned.
	const auto amounts = diamondsFor({6, 30, 98});
	addLadder(game, {.type = consecutive,
	                 .days = 3,
	                 .list = 36600,
	                 .claim = 36601,
	                 .key = 'c',
	                 .gift = 330'102,
	                 .steps = {1, 2, 3, 1, 2, 3, 1, 2, 3},
	                 .reached =
	                     [amounts](Player& player, const Round& run, int step) {
		                     // Steps 1 to 3 ask for the first amount, 4 to 6 for the second and 7
		                     // to 9 for the third. Step 5 gives (5 - 1) / 3 = 1, the second
		                     // amount, and its entry in the steps above asks for 2 days in a row.
		                     return streak(player, run, amounts[static_cast<size_t>(step - 1) / 3]);
	                     },
	                 .write =
	                     [&game, amounts](MessageWriter& out, Player& player, const LadderSheet& sheet) {
		                     const Round run = runOf(game, consecutive);
		                     // The end is the first moment after the run, so one second less still
		                     // falls on its last day.
		                     out.write<"ii">(static_cast<int64_t>(run.start), static_cast<int64_t>(run.end) - 1);
		                     for (size_t tier = 0; tier < amounts.size(); ++tier) {
			                     std::vector<Step> steps;
			                     // The page wants one list for each tier, so the flat ladder is
			                     // split by the same division as in reached. A step keeps its
			                     // number in the whole ladder, which a claim refers to.
			                     for (const Step& step : sheet.steps)
				                     if (static_cast<size_t>(step.number - 1) / 3 == tier) steps.push_back(step);
			                     out.list(steps, [&](const Step& step) {
				                     out.write<"ccci">(step.number, newSign(step.sign), step.amount, amounts[tier]);
				                     writeGoods(out, player, step.gift);
			                     });
		                     }
	                     },
	                 .refusals = {.notYet = 0, .taken = 2, .over = 0}});
}

// ---- A packet of diamonds a day ----

void addPackets(Game& game) {
	static constexpr int days = 7, actId = 1;
	static constexpr int golds[days] = {20, 30, 40, 50, 60, 80, 120};
	// The number of the day within the run, from 1: two days after the start it is 3. It means
	// something only while there is a run, so callers test that first.
	auto today = [&game] { return game.today() - dayOf(runOf(game, packets).start) + 1; };
	auto isReady = [&game, today](Player& player, int day) {
		// Missed days stay open while the run lasts: on day 3 the packets 1, 2 and 3 can all be
		// taken. The upper bound also keeps the day within the seven entries of golds.
		return runOf(game, packets) && day >= 1 && day <= std::min(days, today()) &&
		       !hasTaken(game, player, packets, day);
	};
	addActivity(game, {.type = packets, .days = days, .waits = [isReady](Player& player) {
		                   for (int day = 1; day <= days; ++day)
			                   if (isReady(player, day)) return true;
		                   return false;
	                   }});
	game.answer(36100, [&game, today, isReady](Player& player, MessageReader&, MessageWriter& out) {
		const bool runs = static_cast<bool>(runOf(game, packets));
		// The sum of all packets, 20 + 30 + 40 + 50 + 60 + 80 + 120 = 400.
		const int all = std::accumulate(std::begin(golds), std::end(golds), 0);
		// The last number is the count of the entries that follow. Without a run it is 0 and the
		// loop below writes none, so the two must change together.
		out.write<"cccih">(actId, runs ? today() : 0, days, all, runs ? days : 0);
		for (int day = 1; runs && day <= days; ++day)
			out.write<"cic">(day, golds[day - 1],
			                 isReady(player, day)                   ? 1
			                 : hasTaken(game, player, packets, day) ? 2
			                                                        : 0);
	});
	game.answer(36101, [&game, isReady](Player& player, MessageReader& in, MessageWriter& out) {
		auto [id, day] = in.read<"cc">();
		enum { NotYet, Done, Taken };
		// Both numbers come from the client. isReady accepts only days from 1 to 7, which makes
		// golds[day - 1] below a valid index.
		const bool ready = id == actId && isReady(player, day);
		out.write<"c">(ready ? Done : hasTaken(game, player, packets, day) ? Taken : NotYet);
		if (!ready) return;
		// isReady has just ruled out an earlier take, so the result is not needed.
		takeOnce(game, player, packets, day);
		give(player, 1001, golds[day - 1]);
	});
}

// ---- One top-up that pays for days ----

void addPrepaid(Game& game) {
	// The second gift of a step is found by this offset from its first: 330'111 goes with 330'101.
	// The ladder and the page use the same constant and so name the same pair.
	static constexpr int days = 3, second = -10;
	addLadder(game, {.type = prepaid,
	                 .days = days,
	                 .list = 30505,
	                 .claim = 30506,
	                 .key = 'i',
	                 .gift = 330'111,
	                 .second = second,
	                 .steps = diamondsFor({30, 98, 328, 648}),
	                 .reached =
	                     [](Player& player, const Round& run, int) {
		                     // Only the largest single payment counts, not the sum: two of 300
		                     // golds reach 300, not 600. Without payments it is 0.
		                     int64_t largest = 0;
		                     for (const auto& payment : paymentsSince(player, run.start))
			                     largest = std::max<int64_t>(largest, payment.golds);
		                     return largest;
	                     },
	                 .write =
	                     [&game](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     // Who pays later has fewer days left.
		                     const int untilMidnight = sheet.seconds % oneDay;
		                     out.write<"ii">(sheet.seconds, untilMidnight).list(sheet.steps, [&](const Step& step) {
			                     // The day that has begun counts as a whole one: with two days and
			                     // five hours left, 3 days are shown.
			                     out.write<"iiiicc">(step.number, step.amount, step.gift, step.gift + second,
			                                         sheet.seconds / oneDay + 1, newSign(step.sign));
		                     });
	                     },
	                 .daily = true});
}

// ---- A gift on each day of the holidays ----

/// The winter holidays of this year: from 21 January to 19 February, as the page says.
Round winterHolidays(int today) {
	using namespace std::chrono;
	// The day number counts from 1970, as sys_days does, so it converts directly. In this function
	// days is the duration of chrono.
	const auto year = year_month_day(sys_days(days(today))).year();
	auto midnight = [](sys_days day) { return midnightOf(static_cast<int>(day.time_since_epoch().count())); };
	return {midnight(year / January / 21), midnight(year / February / 20)};
}

void addHoliday(Game& game) {
	constexpr int gifts = 8, firstGift = 330'321;
	auto giftOf = [&game](Player& player) {
		// The eight gifts take turns. Ten days after the start, 10 % 8 = 2 gives 330'323, and on
		// the eighth day after it the first gift comes again.
		return firstGift + (game.today() - dayOf(runOf(game, player, holiday).start)) % gifts;
	};
	addActivity(game, {.type = holiday,
	                   .waits = [&game](Player& player) { return !hasTaken(game, player, holiday, game.today()); },
	                   .ownRun =
	                       [&game](Player&) {
		                       // An empty Round means that the player has no run: before 21
		                       // January, or when the calendar is switched off in the options.
		                       const Round run = winterHolidays(game.today());
		                       return game.options.calendar && game.now() >= run.start ? run : Round{};
	                       }});
	game.answer(30420, [&game, giftOf](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int unused = 0, one = 1;
		if (runOf(game, player, holiday))
			out.write<"hhic">(one, one, giftOf(player), hasTaken(game, player, holiday, game.today()));
		else
			out.write<"h">(0);
		out.write<"i">(unused);
	});
	game.answer(30421, [&game, giftOf](Player& player, MessageReader& in, MessageWriter& out) {
		// The number sent is read and dropped, as the server's own day decides which gift is
		// given.
		in.read<"h">();
		enum { Failed, Done, Taken = 5 };
		// The number of today is the key, so a player gets one gift a day. If the booking fails,
		// the run tells the reasons apart: with one the gift was already taken, without one there
		// is nothing to take.
		const bool good = takeOnce(game, player, holiday, game.today());
		out.write<"c">(good ? Done : runOf(game, player, holiday) ? Taken : Failed);
		if (good) give(player, unpack(player, giftOf(player), game.chance));
	});
}

} // namespace

void addDays(Game& game) {
	addConsecutive(game);
	addPackets(game);
	addPrepaid(game);
	addHoliday(game);
}

} // namespace localserver
