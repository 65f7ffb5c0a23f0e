/*
 * Answers three messages about daily tasks: one lists tasks and chests, one opens a chest, one
 * pays for a finished task. Progress isn't kept here: doneToday counts a task's deed, and the
 * activeness that opens chests is summed from those counts on each request. The saved state holds
 * just what was claimed, and today() empties it when the day changes, so the handlers fetch it
 * through that function.
 */
#include "localserver/daily/dailyTasks/DailyTasks.h"

#include "localserver/deeds.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/items/bag/receive.h"
#include "localserver/pay/shop/coinPurchase.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// What a player has taken for today's tasks.
struct ActivenessState {
	static constexpr const char* name = "activeness";
	// The day that both sets belong to; today() compares it with the present one.
	int day = 0;
	/// The tasks by their ids, and the chests by their thresholds.
	std::set<int> rewarded, opened;

	FIELDS(day, rewarded, opened);
};

constexpr int coins = 1000;

struct Task {
	// Stored in rewarded and sent back by the client to claim, so an id has to keep its meaning
	// and be unique.
	int id;
	const char* name;
	// How often the deed has to be done in a day. Tasks with the same deed share one count: three
	// boss challenges finish both task 1 and task 2.
	int times;
	/// What it adds to the day's activeness.
	int points;
	/// The level from which it is on the list.
	int level;
	std::vector<Goods> goods;
	Deed deed;
};

// Built once and kept for good, so writeTasks may hold pointers into it.
const std::vector<Task>& tasks() {
	constexpr int diamonds = 1001, crystal = anyCrystal, charm = 61003, essence = 61001, gem = 63001;
	static const std::vector<Task> all = {
	    {1, "挑战地图首领1次", 1, 10, 1, {{coins, 10'000}, {crystal, 5}}, Deed::ChallengeBoss},
	    {2, "挑战地图首领3次", 3, 15, 1, {{coins, 20'000}, {crystal, 10}}, Deed::ChallengeBoss},
	    {3, "挂机战斗5场", 5, 15, 1, {{coins, 10'000}}, Deed::FightIdly},
	    {4, "挑战收梦塔2次", 2, 10, 50, {{coins, 30'000}, {essence, 10}}, Deed::ClimbTower},
	    {5, "竞技场挑战3次", 3, 10, 10, {{1003, 30}, {coins, 20'000}}, Deed::FightInArena},
	    {6, "竞技场挑战5次", 5, 10, 10, {{1003, 60}}, Deed::FightInArena},
	    {7, "升级徽章1次", 1, 5, 50, {{gem, 10}}, Deed::RaiseBadge},
	    {8, "培养契约1次", 1, 5, 50, {{64001, 2}}, Deed::RaiseTreasure},
	    {9, "扭蛋1次", 1, 10, 1, {{charm, 1}}, Deed::SummonPet},
	    {10, "扭蛋5次", 5, 10, 1, {{charm, 1}, {diamonds, 10}}, Deed::SummonPet},
	    {11, "喂养精灵3次", 3, 10, 1, {{crystal, 10}}, Deed::FeedPet},
	    {12, "合成精灵1次", 1, 10, 20, {{charm, 1}}, Deed::ComposePet},
	    {13, "强化装备3次", 3, 10, 1, {{essence, 10}}, Deed::StrengthenGear},
	    {14, "熔炼装备1次", 1, 5, 1, {{coins, 10'000}}, Deed::SmeltGear},
	    {15, "精灵进化1次", 1, 10, 30, {{crystal, 10}}, Deed::EvolvePet},
	    {16, "镶嵌符石1次", 1, 5, 50, {{400101, 1}}, Deed::InlayRune},
	    {17, "公会签到1次", 1, 5, 20, {{1012, 20}}, Deed::SignInAtGuild},
	    {18, "公会捐献1次", 1, 10, 20, {{1012, 50}}, Deed::DonateToGuild},
	    {19, "给公会神兽祈佑1次", 1, 5, 30, {{1012, 20}}, Deed::BlessBeast},
	    {20, "在聊天里打个招呼", 1, 5, 50, {{coins, 5'000}}, Deed::Chat},
	    {21, "在商城购买金币1次", 1, 5, 1, {{crystal, 5}}, Deed::BuyCoins},
	    {22, "神秘商店购物1次", 1, 5, 1, {{coins, 20'000}}, Deed::BuyFromMerchant},
	    {23, "刷新神秘商店1次", 1, 5, 1, {{diamonds, 10}}, Deed::RefreshMerchant},
	    {24, "给好友送探险次数1次", 1, 5, 20, {{coins, 10'000}}, Deed::GiveExploration},
	    {25, "探险3次", 3, 10, 20, {{coins, 20'000}, {crystal, 10}}, Deed::Explore},
	    {26, "宝船远航1次", 1, 10, 60, {{crystal, 10}, {coins, 30'000}}, Deed::SetSail},
	};
	return all;
}

// Any difference in the day, even backwards, replaces the whole state, which leaves both sets
// empty.
ActivenessState& today(Game& game, Player& player) {
	auto& state = player.state<ActivenessState>();
	if (state.day != game.today()) state = {.day = game.today()};
	return state;
}

bool isDone(const Game& game, const Player& player, const Task& task) {
	return doneToday(game, player, task.deed) >= task.times;
}

void writeGoods(MessageWriter& out, const std::vector<Goods>& goods) {
	out.list(goods, [&](const Goods& each) { out.write<"ii">(each.type, each.num); });
}

// Sent to the client as a number, so the order of the values is part of the protocol.
enum class TaskResult { Failed, Done, HadIt, NotYet };

// The tasks listed from level 1 add up to exactly 100 points, so a beginner needs all of them for
// the last chest. Lowering their points would put it out of reach at that level.
constexpr int chestPoints[] = {20, 40, 60, 80, 100};
constexpr PrizeSteps taskChests{
    .amounts = chestPoints, .firstGift = 340'121, .notYet = TaskResult::NotYet, .taken = TaskResult::HadIt};

/// Answers a claim, with what it brings.
void pay(Player& player, MessageWriter& out, TaskResult result, const std::vector<Goods>& goods) {
	// The list of goods follows only after Done; with other results the message ends after this
	// byte.
	out.write<"c">(result);
	if (result != TaskResult::Done) return;
	receive(player, goods);
	writeGoods(out, goods);
}

/// What a task brings a player. The coins on the list are for beginners: they grow half as fast as what battles pay.
std::vector<Goods> prizeOf(const Player& player, const Task& task) {
	constexpr int rounded = 1000, beginnersPurchase = 20'000;
	std::vector<Goods> goods = task.goods;
	for (Goods& each : goods) {
		each = fitted(player, each);
		if (each.type != coins) continue;
		// With coinsFor at 20,000 the listed amount stays as it is; at 60,000, three times as
		// much, 10,000 becomes 10,000 * 80,000 / 40,000 = 20,000. The product needs 64 bits:
		// 30,000 * 80,000 is already more than an int holds.
		const int64_t grown = int64_t{each.num} * (beginnersPurchase + coinsFor(player)) / (2 * beginnersPurchase);
		// Rounds down to whole thousands: 33,750 becomes 33,000.
		each.num = static_cast<int>(grown / rounded * rounded);
	}
	return goods;
}

void writeTasks(const Game& game, MessageWriter& out, const Player& player, const ActivenessState& state) {
	std::vector<const Task*> open;
	for (const Task& task : tasks())
		if (task.level <= player.level) open.push_back(&task);
	out.list(open, [&](const Task* task) {
		// The progress shown stops at the goal: after five boss challenges task 2 still reads 3 of
		// 3.
		out.write<"cscchc">(task->id, task->name, task->times,
		                    std::min(doneToday(game, player, task->deed), task->times), task->points,
		                    newSign(signOf(state.rewarded.contains(task->id), isDone(game, player, *task))));
		writeGoods(out, prizeOf(player, *task));
	});
}

} // namespace

// Counts finished tasks whether or not their prize was claimed, and doesn't look at the level that
// hides a task from the list. Three boss challenges give 10 + 15 = 25.
int activenessOf(const Game& game, const Player& player) {
	int points = 0;
	for (const Task& task : tasks())
		if (isDone(game, player, task)) points += task.points;
	return points;
}

void dailyTasksModule(Game& game) {
	using enum TaskResult;
	game.answer(34001, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = today(game, player);
		const int points = activenessOf(game, player);
		out.write<"i">(points);
		writeTasks(game, out, player, state);
		out.list(taskChests.show(points, state.opened),
		         [&](const Step& chest) { out.write<"hic">(chest.amount, chest.gift, chest.sign); });
	});
	game.answer(34002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int value = in.read<"h">();
		auto& state = today(game, player);
		// The value comes from the client and may be no chest at all, so the gift is looked up and
		// unpacked only once the claim is Done.
		const TaskResult result = taskChests.claim(value, activenessOf(game, player), state.opened);
		pay(player, out, result,
		    result == Done ? unpack(player, taskChests.giftAt(value), game.chance) : std::vector<Goods>());
	});
	game.answer(34003, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"h">();
		auto& state = today(game, player);
		auto task = std::ranges::find(tasks(), id, &Task::id);
		if (task == tasks().end()) return pay(player, out, Failed, {});
		// Tested before the insertion below, or a claim made too early would mark the task as
		// rewarded and its prize would be lost for the day.
		if (!isDone(game, player, *task)) return pay(player, out, NotYet, {});
		// The insertion is both test and record: it fails if the id is there already, so a second
		// claim on the same day pays nothing.
		if (!state.rewarded.insert(id).second) return pay(player, out, HadIt, {});
		pay(player, out, Done, prizeOf(player, *task));
	});
}

} // namespace localserver
