#include "localserver/daily/dailyTasks/DailyTasks.h"

#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/items/bag/receive.h"
#include "localserver/pay/shop/coinPurchase.h"
#include "localserver/pets/pet/crystals.h"
#include "localserver/witness.h"

namespace localserver {

namespace {

/// What a player has done of today's tasks.
struct ActivenessState {
	static constexpr const char* name = "activeness";
	int day = 0;
	/// How often each task was done, by its id; what was taken for tasks, and the chests by their thresholds.
	std::map<int, int> done;
	std::set<int> rewarded, opened;

	FIELDS(day, done, rewarded, opened);
};

/// How often an answer counts for a task.
int succeeded(std::string_view answer) { return !answer.empty() && answer[0] == 1; }
int always(std::string_view) { return 1; }
/// The answer begins with the map and with what was wanted there; 1 is its boss.
int bossCalled(std::string_view answer) { return answer.size() > 3 && answer[2] == 1 && answer[3] == 1; }
/// The answer begins with whom the player fights.
int rivalCalled(std::string_view answer) { return answer.size() > 8 && answer[8] == 1; }
/// Behind the result stands how many pets came.
int petsCame(std::string_view answer) {
	return succeeded(answer) && answer.size() > 1 ? static_cast<uint8_t>(answer[1]) : 0;
}

/// What counts for a task, by the message that asks for it.
struct Deed {
	int message;
	int (*counts)(std::string_view answer) = succeeded;
};

constexpr int coins = 1000;

struct Task {
	int id;
	const char* name;
	int times;
	/// What it adds to the day's activeness.
	int points;
	/// The level from which it is on the list.
	int level;
	std::vector<Goods> goods;
	std::vector<Deed> deeds;
};

const std::vector<Task>& tasks() {
	constexpr int diamonds = 1001, crystal = anyCrystal, charm = 61003, essence = 61001, gem = 63001;
	static const std::vector<Task> all = {
	    {1, "挑战地图首领1次", 1, 10, 1, {{coins, 10'000}, {crystal, 5}}, {{12002, bossCalled}, {12105}}},
	    {2, "挑战地图首领3次", 3, 15, 1, {{coins, 20'000}, {crystal, 10}}, {{12002, bossCalled}, {12105}}},
	    {3, "挂机战斗5场", 5, 15, 1, {{coins, 10'000}}, {{20001, always}}},
	    {4, "挑战收梦塔2次", 2, 10, 50, {{coins, 30'000}, {essence, 10}}, {{12204}}},
	    {5, "竞技场挑战3次", 3, 10, 10, {{1003, 30}, {coins, 20'000}}, {{21002, rivalCalled}}},
	    {6, "竞技场挑战5次", 5, 10, 10, {{1003, 60}}, {{21002, rivalCalled}}},
	    {7, "升级徽章1次", 1, 5, 50, {{gem, 10}}, {{17001}, {17002}}},
	    {8, "培养契约1次", 1, 5, 50, {{64001, 2}}, {{37001}, {37002}}},
	    {9, "扭蛋1次", 1, 10, 1, {{charm, 1}}, {{50011, petsCame}}},
	    {10, "扭蛋5次", 5, 10, 1, {{charm, 1}, {diamonds, 10}}, {{50011, petsCame}}},
	    {11, "喂养精灵3次", 3, 10, 1, {{crystal, 10}}, {{50021}}},
	    {12, "合成精灵1次", 1, 10, 20, {{charm, 1}}, {{50040}}},
	    {13, "强化装备3次", 3, 10, 1, {{essence, 10}}, {{16040}, {16060}}},
	    {14, "熔炼装备1次", 1, 5, 1, {{coins, 10'000}}, {{16002}}},
	    {15, "精灵进化1次", 1, 10, 30, {{crystal, 10}}, {{50031}}},
	    {16, "镶嵌符石1次", 1, 5, 50, {{400101, 1}}, {{52001}}},
	    {17, "公会签到1次", 1, 5, 20, {{1012, 20}}, {{18005}}},
	    {18, "公会捐献1次", 1, 10, 20, {{1012, 50}}, {{18006}}},
	    {19, "给公会神兽祈佑1次", 1, 5, 30, {{1012, 20}}, {{18032}}},
	    {20, "在聊天里打个招呼", 1, 5, 50, {{coins, 5'000}}, {{11000, always}}},
	    {21, "在商城购买金币1次", 1, 5, 1, {{crystal, 5}}, {{26003}}},
	    {22, "神秘商店购物1次", 1, 5, 1, {{coins, 20'000}}, {{26001}}},
	    {23, "刷新神秘商店1次", 1, 5, 1, {{diamonds, 10}}, {{26002}}},
	    {24, "给好友送探险次数1次", 1, 5, 20, {{coins, 10'000}}, {{61011}}},
	    {25, "探险3次", 3, 10, 20, {{coins, 20'000}, {crystal, 10}}, {{60011}}},
	    {26, "宝船远航1次", 1, 10, 60, {{crystal, 10}, {coins, 30'000}}, {{62001}}},
	};
	return all;
}

ActivenessState& today(Game& game, Player& player) {
	auto& state = player.state<ActivenessState>();
	if (state.day != game.today()) state = {.day = game.today()};
	return state;
}

bool isDone(const ActivenessState& state, const Task& task) {
	auto found = state.done.find(task.id);
	return found != state.done.end() && found->second >= task.times;
}

int pointsOf(const ActivenessState& state) {
	int points = 0;
	for (const Task& task : tasks())
		if (isDone(state, task)) points += task.points;
	return points;
}

void writeGoods(MessageWriter& out, const std::vector<Goods>& goods) {
	out.list(goods, [&](const Goods& each) { out.write<"ii">(each.type, each.num); });
}

enum class TaskResult { Failed, Done, HadIt, NotYet };

constexpr int chestPoints[] = {20, 40, 60, 80, 100};
constexpr PrizeSteps taskChests{
    .amounts = chestPoints, .firstGift = 340'121, .notYet = TaskResult::NotYet, .taken = TaskResult::HadIt};

/// Answers a claim, with what it brings.
void pay(Player& player, MessageWriter& out, TaskResult result, const std::vector<Goods>& goods) {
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
		const int64_t grown = int64_t{each.num} * (beginnersPurchase + coinsFor(player)) / (2 * beginnersPurchase);
		each.num = static_cast<int>(grown / rounded * rounded);
	}
	return goods;
}

void writeTasks(MessageWriter& out, const Player& player, const ActivenessState& state) {
	std::vector<const Task*> open;
	for (const Task& task : tasks())
		if (task.level <= player.level) open.push_back(&task);
	out.list(open, [&](const Task* task) {
		auto done = state.done.find(task->id);
		out.write<"cscchc">(task->id, task->name, task->times,
		                    done == state.done.end() ? 0 : std::min(done->second, task->times), task->points,
		                    newSign(signOf(state.rewarded.contains(task->id), isDone(state, *task))));
		writeGoods(out, prizeOf(player, *task));
	});
}

} // namespace

int activenessOf(Game& game, Player& player) { return pointsOf(today(game, player)); }

void dailyTasksModule(Game& game) {
	using enum TaskResult;
	witness(game, [&game](Player& player, int messageId, std::string_view answer) {
		for (const Task& task : tasks())
			for (const Deed& deed : task.deeds)
				if (const int times = deed.message == messageId ? deed.counts(answer) : 0; times > 0)
					today(game, player).done[task.id] += times;
	});
	game.answer(34001, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = today(game, player);
		const int points = pointsOf(state);
		out.write<"i">(points);
		writeTasks(out, player, state);
		out.list(taskChests.show(points, state.opened),
		         [&](const Step& chest) { out.write<"hic">(chest.amount, chest.gift, chest.sign); });
	});
	game.answer(34002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int value = in.read<"h">();
		auto& state = today(game, player);
		const TaskResult result = taskChests.claim(value, pointsOf(state), state.opened);
		pay(player, out, result,
		    result == Done ? unpack(player, taskChests.giftAt(value), game.chance) : std::vector<Goods>());
	});
	game.answer(34003, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"h">();
		auto& state = today(game, player);
		auto task = std::ranges::find(tasks(), id, &Task::id);
		if (task == tasks().end()) return pay(player, out, Failed, {});
		if (!isDone(state, *task)) return pay(player, out, NotYet, {});
		if (!state.rewarded.insert(id).second) return pay(player, out, HadIt, {});
		pay(player, out, Done, prizeOf(player, *task));
	});
}

} // namespace localserver
