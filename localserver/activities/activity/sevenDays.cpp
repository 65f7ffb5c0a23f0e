/*
 * Gives each player an own week of login gifts and tasks, and a shop for the shards that tasks
 * bring. The ladder handles the login gifts, while tasks have their own requests and are measured
 * by small functions over the player and the start of its run. The shop keeps its own weekly
 * counts and does not ask whether the seven days still run.
 */
#include "localserver/activities/activity/Ladder.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/ledger/Ledger.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

constexpr int sevenDays = 41;

/// How often a player has made each exchange of shards this week.
struct ShardExchangeState {
	static constexpr const char* name = "shardExchange";
	// The week that the counts belong to; exchangesOf drops them when it is another one.
	int week = 0;
	std::map<int, int> done;
	FIELDS(week, done);
};

constexpr int shards = 920'000;

/// What has been done since a moment, or since the role began: at the first level, with one pet.
int64_t daysThere(const Player& player, double since) { return daysSince(player, dayOf(since)); }
// The moment is ignored: a role starts at level 1, so level 4 means 3 levels won. The pets below
// leave out the first one likewise.
int64_t levelsWon(const Player& player, double) { return player.level - 1; }
int64_t petsMet(const Player& player, double) { return std::ssize(player.state<CodexState>().met) - 1; }
int64_t topUps(const Player& player, double since) { return std::ssize(paymentsSince(player, since)); }

struct Task {
	const char* text;
	// One signature for all tasks, so the table can name them; some have no use for the moment.
	int64_t (*done)(const Player&, double since);
	int amount;
	int shards;
};
// The order matters: a task's number is its index plus 1, which is what clients send and what the
// mark of a claimed task is built from.
constexpr Task tasks[] = {{"每日登录", daysThere, 3, 10},           {"每日登录", daysThere, 7, 30},
                          {"提升训练师等级", levelsWon, 3, 10},     {"提升训练师等级", levelsWon, 10, 20},
                          {"遇见图鉴里没有的精灵", petsMet, 2, 15}, {"充值任意金额", topUps, 1, 20},
                          {"充值任意金额", topUps, 3, 40}};

/// How far a player is with a task.
int64_t doneOf(Game& game, Player& player, const Task& task) {
	// Held between 0 and the goal, so five levels won show as 3 of 3, and reaching the goal can
	// still be tested with the result.
	return std::clamp<int64_t>(task.done(player, runOf(game, player, sevenDays).start), 0, task.amount);
}

struct ShardOffer {
	int type, num, price, limit;
};
// Clients name an offer by its place here, and the weekly counts use the same number, so new
// offers belong at the end.
constexpr ShardOffer shardOffers[] = {{920'001, 5, 10, 10}, {920'005, 5, 10, 10},   {920'009, 5, 12, 10},
                                      {930'001, 10, 5, 20}, {930'003, 5, 8, 10},    {940'001, 3, 6, 10},
                                      {61'003, 5, 5, 10},   {anyCrystal, 10, 4, 20}};

std::map<int, int>& exchangesOf(const Game& game, Player& player) {
	auto& state = player.state<ShardExchangeState>();
	const int week = weekOf(game.today());
	// Stores the present week and compares the one before in a single step, so the counts are
	// cleared on the first use in a new week.
	if (std::exchange(state.week, week) != week) state.done.clear();
	return state.done;
}

/// What an exchange answers: 0 failed, 1 done, 2 too often, 3 not enough shards. Shops sell them after the seven days,
/// too.
int exchangeShards(Game& game, Player& player, int number, int times) {
	if (number < 1 || number > std::ssize(shardOffers) || times < 1) return 0;
	const ShardOffer& offer = shardOffers[number - 1];
	// An offer not used this week yet gets an entry of 0 here.
	int& done = exchangesOf(game, player)[number];
	// Subtracting keeps a huge number of times from overflowing. With a limit of 10 and 7 done, 3
	// more pass and 4 are refused. It also bounds the products below.
	if (times > offer.limit - done) return 2;
	// The last test, since it takes the shards; the count and the goods change only once it has
	// succeeded.
	if (!take(player, shards, offer.price * times)) return 3;
	done += times;
	// The type is fitted to the player, but the number comes from the offer itself.
	give(player, fitted(player, offer).type, offer.num * times);
	return 1;
}

} // namespace

/// Gifts for seven days of logins, tasks that bring shards, and what those are exchanged for.
void addSevenDays(Game& game) {
	// Claimed tasks are marked as 101 to 107 under the same activity, clear of the ladder's steps
	// 1 to 7.
	static constexpr int firstGift = 300'011, taskKey = 100;
	auto stateOf = [&game](Player& player, int number) {
		const Task& task = tasks[number - 1];
		return signOf(hasTaken(game, player, sevenDays, taskKey + number), doneOf(game, player, task) >= task.amount);
	};
	addLadder(game,
	          {.type = sevenDays,
	           .days = 7,
	           .list = 36500,
	           .claim = 36501,
	           .key = 'h',
	           .gift = firstGift,
	           .steps = {1, 2, 3, 4, 5, 6, 7},
	           .reached = [](Player& player, const Round& run, int) { return daysSince(player, dayOf(run.start)); },
	           .write =
	               [&game](MessageWriter& out, Player& player, const LadderSheet& sheet) {
		               const Round run = runOf(game, player, sevenDays);
		               // A run ends at a midnight that is no longer part of it, so the last second
		               // inside is sent.
		               out.write<"ii">(static_cast<int64_t>(run.start), static_cast<int64_t>(run.end) - 1)
		                   .list(sheet.steps, [&](const Step& step) {
			                   out.write<"hc">(step.number, newSign(step.sign));
			                   writeGoods(out, player, step.gift);
		                   });
	               },
	           .waits =
	               [stateOf](Player& player) {
		               // Covers the tasks, which the ladder's steps know nothing of.
		               for (int number = 1; number <= std::ssize(tasks); ++number)
			               if (stateOf(player, number) == Sign::Ready) return true;
		               return false;
	               },
	           .ownRun =
	               [&game](Player& player) {
		               // They begin with the role.
		               const auto& days = player.state<LedgerState>().days;
		               // Without the calendar or a first day in the ledger there is no run, and
		               // the requests then answer with no tasks.
		               if (!game.options.calendar || days.empty()) return Round{};
		               // Seven whole days from the midnight of the first day: a role begun on day
		               // 100 has until the midnight that starts day 107.
		               return Round{midnightOf(*days.begin()), midnightOf(*days.begin() + 7)};
	               }});
	game.answer(36502, [&game, stateOf](Player& player, MessageReader&, MessageWriter& out) {
		const bool runs = static_cast<bool>(runOf(game, player, sevenDays));
		// The number sent must match the entries that follow, so both depend on the run.
		out.write<"ih">(secondsLeft(game, player, sevenDays), runs ? std::ssize(tasks) : 0);
		for (int number = 1; runs && number <= std::ssize(tasks); ++number) {
			const Task& task = tasks[number - 1];
			const Sign sign = stateOf(player, number);
			// The task's own state.
			constexpr int running = 1, finished = 2;
			// Each shard comes with 1000 of type 1000: a task for 15 shards also brings 15'000.
			const std::pair<int, int> reward[] = {{shards, task.shards}, {1000, task.shards * 1000}};
			out.write<"hccshh">(number, newSign(sign), sign == Sign::NotYet ? running : finished, task.text,
			                    doneOf(game, player, task), task.amount)
			    .list<"ii">(reward);
		}
	});
	game.answer(36503, [&game, stateOf](Player& player, MessageReader& in, MessageWriter& out) {
		const int number = in.read<"h">();
		// The range is tested before the number is used as an index, and takeOnce stands last
		// because it leaves a mark: a task that isn't ready must not be marked.
		const bool good = runOf(game, player, sevenDays) && number >= 1 && number <= std::ssize(tasks) &&
		                  stateOf(player, number) == Sign::Ready && takeOnce(game, player, sevenDays, taskKey + number);
		out.write<"c">(good);
		if (good) give(player, {{shards, tasks[number - 1].shards}, {1000, tasks[number - 1].shards * 1000}});
	});
	game.answer(36504, [&game](Player& player, MessageReader&, MessageWriter& out) {
		int number = 0;
		out.write<"i">(countOf(player, shards)).list(shardOffers, [&](const ShardOffer& offer) {
			++number;
			out.write<"hihhhh">(number, fitted(player, offer).type, offer.limit, exchangesOf(game, player)[number],
			                    offer.num, offer.price);
		});
	});
	game.order<"hh">(36505, exchangeShards);
}

} // namespace localserver
