/*
 * Sets up five activities that reward players by the day, each with its own messages. Three are
 * ladders, which supply the steps and a function that measures progress, while the other two
 * answer their requests themselves and keep marks of what was taken. Runs of the calendar tie them
 * together: progress is counted from the start of the present run, and days are numbered from it.
 * Only the seven days store something of their own, a snapshot to measure growth against.
 */
#include "config/Gift.h"
#include "localserver/activities/Ladder.h"
#include "localserver/bag/Bag.h"
#include "localserver/codex/Codex.h"
#include "localserver/ledger/Ledger.h"

namespace localserver {

namespace {

// The types of the activities, under which their runs and the marks of what was taken are looked
// up.
constexpr int sevenDays = 41, consecutive = 3, packets = 40, prepaid = 35, holiday = 45;

/// What a gift holds for a player, as a counted list of types and counts.
void writeGoods(MessageWriter& out, const Player& player, int gift) {
	std::vector<std::pair<int, int>> goods;
	// Goods for job 0 are for everybody, others only for their own job. They are gathered first,
	// so that the list is counted after the choice.
	for (const auto& thing : mirevale::Config::Gift[gift].goods)
		if (thing.job == 0 || thing.job == player.job) goods.push_back({thing.type_id, thing.num});
	out.list<"ii">(goods);
}

// ---- Seven days ----

/// Where a player stood when the present run of the seven days began for it.
struct SevenDaysState {
	static constexpr const char* name = "sevenDays";
	// The start of the run that the snapshot belongs to, by which an old one is recognised.
	double run = 0;
	int level = 0, met = 0;
	/// How often each exchange was made.
	std::map<int, int> exchanged;
	// A new member has to be named here too, or it is not passed on with the others.
	void fields(auto&& field) {
		field("run", run);
		field("level", level);
		field("met", met);
		field("exchanged", exchanged);
	}
};

constexpr int shards = 920'000;

SevenDaysState& sevenDaysOf(Game& game, Player& player) {
	auto& state = player.state<SevenDaysState>();
	const Run run = runOf(game, sevenDays);
	// The snapshot is taken on the first call in a run. Replacing the whole state also empties the
	// exchanges, so their limits hold for one run. Between runs the old state stays as it is.
	if (run && state.run != run.start)
		state = {
		    .run = run.start, .level = player.level, .met = static_cast<int>(player.state<CodexState>().met.size())};
	return state;
}

struct Task {
	const char* text;
	int amount;
	int shards;
	// Measures progress against the snapshot: a player who had level 12 and now has 14 has won 2.
	int64_t (*done)(const Player&, const SevenDaysState&);
};
// The index plus 1 is the number clients send and part of the mark of a claimed task, so the order
// must stay.
constexpr Task tasks[] = {
    {"登录游戏", 3, 10,
     [](const Player& player, const SevenDaysState& state) -> int64_t { return daysSince(player, dayOf(state.run)); }},
    {"登录游戏", 7, 30,
     [](const Player& player, const SevenDaysState& state) -> int64_t { return daysSince(player, dayOf(state.run)); }},
    {"提升训练师等级", 3, 10,
     [](const Player& player, const SevenDaysState& state) -> int64_t { return player.level - state.level; }},
    {"提升训练师等级", 10, 20,
     [](const Player& player, const SevenDaysState& state) -> int64_t { return player.level - state.level; }},
    {"遇见图鉴里没有的精灵", 2, 15,
     [](const Player& player, const SevenDaysState& state) -> int64_t {
	     return std::ssize(player.state<CodexState>().met) - state.met;
     }},
    {"充值任意金额", 1, 20,
     [](const Player& player, const SevenDaysState& state) -> int64_t {
	     return std::ssize(paymentsSince(player, state.run));
     }},
    {"充值任意金额", 3, 40,
     [](const Player& player, const SevenDaysState& state) -> int64_t {
	     return std::ssize(paymentsSince(player, state.run));
     }},
};

struct Exchange {
	int type, num, price, limit;
};
// Offers are numbered by their place from 1, and the counts in the state use the same numbers.
constexpr Exchange exchanges[] = {{920'001, 5, 10, 10}, {920'005, 5, 10, 10}, {920'009, 5, 12, 10},
                                  {930'001, 10, 5, 20}, {930'003, 5, 8, 10},  {940'001, 3, 6, 10},
                                  {61'003, 5, 5, 10},   {1007, 10, 4, 20}};

/// What an exchange answers: 0 failed, 1 done, 2 too often, 3 not enough shards.
int exchange(Game& game, Player& player, int number, int times) {
	// Exchanges are open only during a run. The number is tested here because it becomes an index
	// below.
	if (!runOf(game, sevenDays) || number < 1 || number > std::ssize(exchanges) || times < 1) return 0;
	const Exchange& offer = exchanges[number - 1];
	int& done = sevenDaysOf(game, player).exchanged[number];
	// Written as a subtraction so that a huge number of times can't overflow. With a limit of 20
	// and 15 done, 5 more pass and 6 are refused.
	if (times > offer.limit - done) return 2;
	// Taking the shards is the last test, so a refused exchange leaves both the shards and the
	// count as they were.
	if (!take(player, shards, offer.price * times)) return 3;
	done += times;
	give(player, offer.type, offer.num * times);
	return 1;
}

void addSevenDays(Game& game) {
	// Tasks are marked as 101 to 107 under this activity, apart from the ladder's steps 1 to 7.
	constexpr int firstGift = 300'011, taskKey = 100;
	addLadder(game, {.type = sevenDays,
	                 .days = 7,
	                 .list = 36500,
	                 .claim = 36501,
	                 .key = 'h',
	                 .gift = firstGift,
	                 .steps = {1, 2, 3, 4, 5, 6, 7},
	                 .reached = [](Player& player, const Run& run, int) { return daysSince(player, dayOf(run.start)); },
	                 .write =
	                     [&game](MessageWriter& out, Player& player, const LadderSheet& sheet) {
		                     const Run run = runOf(game, sevenDays);
		                     // The end itself lies outside the run, so the last second inside is
		                     // sent.
		                     out.write<"ii">(static_cast<int64_t>(run.start), static_cast<int64_t>(run.end) - 1)
		                         .list(sheet.steps, [&](const Step& step) {
			                         out.write<"hc">(step.number, newSign(step.sign));
			                         writeGoods(out, player, step.gift);
		                         });
	                     }});
	// The task's own state: 1 running, 2 done.
	auto stateOf = [&game](Player& player, int number) {
		// The mark is looked at first, so a claimed task stays taken whatever its progress says.
		if (hasTaken(game, player, sevenDays, taskKey + number)) return Sign::Taken;
		const Task& task = tasks[number - 1];
		return task.done(player, sevenDaysOf(game, player)) >= task.amount ? Sign::Ready : Sign::NotYet;
	};
	game.answer(36502, [&game, stateOf](Player& player, MessageReader&, MessageWriter& out) {
		const bool runs = static_cast<bool>(runOf(game, sevenDays));
		// Sends 0 tasks when nothing runs; the loop below has the same condition, so number and
		// entries agree.
		out.write<"ih">(secondsLeft(game, sevenDays), runs ? std::ssize(tasks) : 0);
		for (int number = 1; runs && number <= std::ssize(tasks); ++number) {
			const Task& task = tasks[number - 1];
			const Sign sign = stateOf(player, number);
			// The tasks themselves have no upper bound, so 5 levels won of 3 are shown as 3.
			const int64_t done = std::clamp<int64_t>(task.done(player, sevenDaysOf(game, player)), 0, task.amount);
			constexpr int running = 1, finished = 2;
			const std::pair<int, int> reward[] = {{shards, task.shards}, {1000, task.shards * 1000}};
			out.write<"hccshh">(number, newSign(sign), sign == Sign::NotYet ? running : finished, task.text, done,
			                    task.amount)
			    .list<"ii">(reward);
		}
	});
	game.answer(36503, [&game, stateOf](Player& player, MessageReader& in, MessageWriter& out) {
		const int number = in.read<"h">();
		// Short-circuiting keeps the order: the range before the index, readiness before the mark.
		// Only the request that sets the mark gives the goods.
		const bool good = runOf(game, sevenDays) && number >= 1 && number <= std::ssize(tasks) &&
		                  stateOf(player, number) == Sign::Ready && takeOnce(game, player, sevenDays, taskKey + number);
		out.write<"c">(good);
		if (good) give(player, {{shards, tasks[number - 1].shards}, {1000, tasks[number - 1].shards * 1000}});
	});
	game.answer(36504, [&game](Player& player, MessageReader&, MessageWriter& out) {
		int number = 0;
		out.write<"i">(countOf(player, shards)).list(exchanges, [&](const Exchange& offer) {
			++number;
			// Asking for the count goes through sevenDaysOf, so the first look in a new run
			// already shows counts of 0.
			out.write<"hihhhh">(number, offer.type, offer.limit, sevenDaysOf(game, player).exchanged[number], offer.num,
			                    offer.price);
		});
	});
	game.answer(36505, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		auto [number, times] = in.read<"hh">();
		out.write<"c">(exchange(game, player, number, times));
	});
}

// ---- Days in a row ----

/// The most days in a row of a run on which a player topped up so much.
int64_t streak(const Player& player, const Run& run, int64_t golds) {
	// Several payments on a day are added up. The map keeps the days in ascending order, which the
	// count of neighbouring days below needs.
	std::map<int, int64_t> sums;
	for (const auto& payment : paymentsSince(player, run.start)) sums[dayOf(payment.time)] += payment.golds;
	int best = 0, now = 0, last = 0;
	for (auto [day, sum] : sums) {
		// A day with too little is skipped and leaves a gap, so it breaks the row just as a day
		// without payments does.
		if (sum < golds) continue;
		// With 300 wanted and sums of 300, 100, 500 and 300 on four days, the row goes 1, is
		// broken, then 1 and 2, so the result is 2.
		now = day == last + 1 ? now + 1 : 1;
		last = day;
		best = std::max(best, now);
	}
	return best;
}

void addConsecutive(Game& game) {
	// Three amounts with three steps each: the nine steps below are numbers of days, and their
	// place tells the amount.
	const auto amounts = diamondsFor({6, 30, 98});
	addLadder(game, {.type = consecutive,
	                 .days = 3,
	                 .list = 36600,
	                 .claim = 36601,
	                 .key = 'c',
	                 .gift = 330'102,
	                 .steps = {1, 2, 3, 1, 2, 3, 1, 2, 3},
	                 .reached =
	                     [amounts](Player& player, const Run& run, int step) {
		                     // Steps count from 1, so steps 1 to 3 use the first amount, 4 to 6
		                     // the second and 7 to 9 the third. Step 5 asks for two days in a row
		                     // with the second amount.
		                     return streak(player, run, amounts[static_cast<size_t>(step - 1) / 3]);
	                     },
	                 .write =
	                     [&game, amounts](MessageWriter& out, Player& player, const LadderSheet& sheet) {
		                     const Run run = runOf(game, consecutive);
		                     out.write<"ii">(static_cast<int64_t>(run.start), static_cast<int64_t>(run.end) - 1);
		                     // Clients get one list for each amount, so the flat steps are split
		                     // by the same division that measures them.
		                     for (size_t tier = 0; tier < amounts.size(); ++tier) {
			                     std::vector<Step> steps;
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
	// Static, since the lambdas use these by reference or with an index known only at run time,
	// which they couldn't do without a capture otherwise.
	static constexpr int days = 7, actId = 1;
	static constexpr int golds[days] = {20, 30, 40, 50, 60, 80, 120};
	// The day of the run counted from 1. It means something only while there is a run, so callers
	// test that first.
	auto today = [&game] { return game.today() - dayOf(runOf(game, packets).start) + 1; };
	auto isReady = [&game, today](Player& player, int day) {
		// Earlier days stay open: on day 3 the packets of days 1 and 2 can still be taken. The
		// bounds also make the day usable as an index.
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
		// The sum of all packets, 400 with the amounts above.
		const int all = std::accumulate(std::begin(golds), std::end(golds), 0);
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
		// The day comes from the client as it is; isReady refuses what lies outside the days so
		// far.
		const bool ready = id == actId && isReady(player, day);
		// Answered before the mark is set, as afterwards a packet just granted would look like one
		// taken earlier.
		out.write<"c">(ready ? Done : hasTaken(game, player, packets, day) ? Taken : NotYet);
		if (!ready) return;
		// The result isn't needed, because isReady has just found that there is no mark.
		takeOnce(game, player, packets, day);
		give(player, 1001, golds[day - 1]);
	});
}

// ---- One top-up that pays for days ----

void addPrepaid(Game& game) {
	constexpr int days = 3;
	addLadder(game, {.type = prepaid,
	                 .days = days,
	                 .list = 30505,
	                 .claim = 30506,
	                 .key = 'i',
	                 .gift = 330'111,
	                 .steps = diamondsFor({30, 98, 328, 648}),
	                 .reached =
	                     [](Player& player, const Run& run, int) {
		                     // The largest single payment counts, not the sum: two payments of 300
		                     // reach a step of 300 but not one of 600.
		                     int64_t largest = 0;
		                     for (const auto& payment : paymentsSince(player, run.start))
			                     largest = std::max<int64_t>(largest, payment.golds);
		                     return largest;
	                     },
	                 .write =
	                     [&game](MessageWriter& out, Player&, const LadderSheet& sheet) {
		                     constexpr int day = 24 * 3600, secondGift = 10;
		                     // Who pays later has fewer days left.
		                     const int untilMidnight = sheet.seconds % day;
		                     out.write<"ii">(untilMidnight, sheet.seconds).list(sheet.steps, [&](const Step& step) {
			                     // Every step shows two gifts whose numbers lie 10 apart, so
			                     // 330'111 goes with 330'101. Moving one range means moving the
			                     // other.
			                     out.write<"iiiicc">(step.number, step.amount, step.gift, step.gift - secondGift,
			                                         sheet.seconds / day + 1, newSign(step.sign));
		                     });
	                     },
	                 .daily = true});
}

// ---- A gift on each day of the holidays ----

void addHoliday(Game& game) {
	constexpr int gifts = 8, firstGift = 330'321;
	// The first day gives 330'321 and the third 330'323; after eight days the gifts would start
	// over. Needs a run, as the day is counted from its start.
	auto giftOf = [&game] { return firstGift + (game.today() - dayOf(runOf(game, holiday).start)) % gifts; };
	addActivity(game, {.type = holiday, .days = 2, .waits = [&game](Player& player) {
		                   // The mark is the number of the calendar day, so each day has one of
		                   // its own and nothing has to be reset at midnight.
		                   return !hasTaken(game, player, holiday, game.today());
	                   }});
	game.answer(30420, [&game, giftOf](Player& player, MessageReader&, MessageWriter& out) {
		constexpr int unused = 0, one = 1;
		// Without a run the leading number is 0 and the entry is left out; the closing number is
		// written either way.
		if (runOf(game, holiday))
			out.write<"hhic">(one, one, giftOf(), hasTaken(game, player, holiday, game.today()));
		else
			out.write<"h">(0);
		out.write<"i">(unused);
	});
	game.answer(30421, [&game, giftOf](Player& player, MessageReader& in, MessageWriter& out) {
		// Reads the number that the request carries and drops it: the gift depends on the day
		// alone.
		in.read<"h">();
		enum { Failed, Done, Taken = 5 };
		// Marks the day first and gives only when the mark is new, so a second request on the same
		// day brings nothing.
		const bool good = takeOnce(game, player, holiday, game.today());
		// When no mark was set, the run tells the two reasons apart: taken already while it lasts,
		// failed when there is none.
		out.write<"c">(good ? Done : runOf(game, holiday) ? Taken : Failed);
		if (good) give(player, unpack(player, giftOf(), game.chance));
	});
}

} // namespace

void addDays(Game& game) {
	addSevenDays(game);
	addConsecutive(game);
	addPackets(game);
	addPrepaid(game);
	addHoliday(game);
}

} // namespace localserver
