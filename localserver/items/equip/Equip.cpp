#include "config/Equipment.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/equip/worth.h"
#include "player/GoodsUtils.h"

#include <set>

namespace localserver {

namespace {

namespace GoodsUtils = mirevale::GoodsUtils;

/// The results of the latest wash, of which the player may keep one.
struct EquipState {
	static constexpr const char* name = "equip";
	engine::Key washed;
	std::vector<std::vector<GearLine>> results;

	void fields(auto&& field) {
		field("piece", washed);
		field("results", results);
	}
};

enum class EquipResult {
	Success = 1,
	Missing = 2,
	NoStrengthening = 13,
	Strongest = 14,
	NoCoins = 15,
	NoStones = 16,
	NoWashing = 17,
	TooPlain = 19,
	NothingRolled = 20,
	NoLocks = 22,
	NoGod = 25,
	IsGod = 26,
	OnlyEquipment = 27,
	OtherSlot = 28,
	CantBeDevoured = 29,
	CantDevour = 30,
	// Of refinement.
	TooLow = 31,
	Complete = 34,
	NoRefineStones = 35,
	HighestGod = 36,
};
constexpr int mostStrength = 100;
constexpr int washLock = 61002;

const Config::GoodsRow& rowOf(const Item& item) { return Config::Goods[item.type]; }

struct Price {
	int stones = 0, coins = 0;
};
Price strengthPrice(const Item& item) {
	return {1 + item.gear.strength / 4, 500 * (item.gear.strength + 1) + 20 * rowOf(item).lv};
}
Price refinePrice(const Item& item) { return {refinePrice(item.gear), 10'000 * (item.gear.refine + 1)}; }

/// Takes stones and coins, or says which are missing.
EquipResult take(Player& player, int type, const Price& price, EquipResult noStones) {
	using enum EquipResult;
	auto lack = pay(player, {{type, price.stones}}, {.coins = price.coins});
	return lack == Lack::Nothing ? Success : lack == Lack::Goods ? noStones : NoCoins;
}

EquipResult strengthen(const Game& game, Player& player, Item& item) {
	using enum EquipResult;
	if (rowOf(item).type != GoodsUtils::EQUIP) return NoStrengthening;
	if (item.gear.strength >= mostStrength) return Strongest;
	auto price = strengthPrice(item);
	const engine::Key key = item.key;
	const EquipResult result = take(player, strengthStone, price, NoStones);
	if (result != Success) return result;
	// Taking the stones has moved the items.
	auto& gear = findItem(player, key)->gear;
	++gear.strength;
	gear.stones += price.stones;
	did(game, player, Deed::StrengthenGear);
	return Success;
}

int linesOf(const Item& item) { return rowOf(item).color + 1; }

bool allLocked(const Item& item, const std::set<int>& locked) {
	auto isLocked = [&](const GearLine& line) { return locked.contains(line.position); };
	return std::ranges::count_if(item.gear.wash, isLocked) >= linesOf(item);
}

/// New lines for a piece; locked ones stay.
std::vector<GearLine> roll(const Item& item, const std::set<int>& locked, engine::Random& chance) {
	constexpr int properties[] = {5, 7, 8, 9, 10, 11, 12, 13, 14, 15};
	std::vector<GearLine> lines;
	for (int position = 1; position <= linesOf(item); ++position) {
		auto old = std::ranges::find(item.gear.wash, position, &GearLine::position);
		if (old != item.gear.wash.end() && locked.contains(position)) {
			lines.push_back(*old);
			continue;
		}
		int property = chance.pick(properties);
		// The better a line, the rarer it is; its colour tells.
		int quality = std::min({chance.between(0, 4), chance.between(0, 4), chance.between(1, 4)});
		int value = rowOf(item).lv * (quality + 1) / (property == 5 ? 1 : 6) + chance.between(1, 10);
		lines.push_back({property, value, quality + 1, position});
	}
	return lines;
}

int godNeed(const Item& item, int level) { return Config::GodEquipProp[level].experience(rowOf(item).lv); }

int godExperience(const Item& item) {
	int all = item.gear.godExp;
	for (int level = 1; level <= item.gear.godLevel; ++level) all += godNeed(item, level);
	return all;
}

/// What devouring would do: the grown piece, what it eats and what it takes.
struct Meal {
	EquipResult result = EquipResult::Success;
	Item after;
	std::vector<engine::Key> eaten;
	int64_t coins = 0;
};
Meal readMeal(Player& player, MessageReader& in) {
	using enum EquipResult;
	Meal meal;
	const auto key = in.read<"k">();
	const auto foods = in.list<"k">();
	const Item* item = findItem(player, key);
	if (!item) return {.result = Missing};
	if (item->gear.god.empty()) return {.result = CantDevour};
	constexpr int highest = 15, coinsForOne = 20'000;
	if (item->gear.godLevel >= highest) return {.result = HighestGod};
	meal.after = *item;
	int missing = -item->gear.godExp, gained = 0;
	for (int level = item->gear.godLevel + 1; level <= highest; ++level) missing += godNeed(*item, level);
	for (const auto& food : foods) {
		const Item* eaten = findItem(player, food);
		if (!eaten || eaten->place != Place::Bag || food == key || eaten->gear.god.empty() ||
		    std::ranges::find(meal.eaten, food) != meal.eaten.end())
			return {.result = CantBeDevoured};
		if (eaten->gear.holdsRune()) return {.result = CantBeDevoured};
		if (gained >= missing) continue;
		meal.eaten.push_back(food);
		gained += godExperience(*eaten);
	}
	if (meal.eaten.empty()) return {.result = CantBeDevoured};
	auto& gear = meal.after.gear;
	meal.coins = int64_t(gear.godExp + gained) * coinsForOne;
	gear.godExp += gained;
	for (int need = 0; gear.godLevel < highest && gear.godExp >= (need = godNeed(*item, gear.godLevel + 1));) {
		gear.godExp -= need;
		++gear.godLevel;
	}
	return meal;
}

EquipResult passGod(Player& player, Item* giver, Item* receiver) {
	using enum EquipResult;
	if (!giver || !receiver) return Missing;
	if (giver->gear.god.empty()) return NoGod;
	if (!receiver->gear.god.empty()) return IsGod;
	if (rowOf(*receiver).type != GoodsUtils::EQUIP || rowOf(*receiver).fashion) return OnlyEquipment;
	if (rowOf(*giver).subtype != rowOf(*receiver).subtype) return OtherSlot;
	constexpr int coinsForOne = 10'000;
	if (!pay(player, {.coins = int64_t(godExperience(*giver)) * coinsForOne})) return NoCoins;
	auto &from = giver->gear, &to = receiver->gear;
	to.god = std::exchange(from.god, {});
	to.godLevel = std::exchange(from.godLevel, 0);
	to.godExp = std::exchange(from.godExp, 0);
	return Success;
}

} // namespace

void equipModule(Game& game) {
	using enum EquipResult;
	game.answer(16014, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [giver, receiver] = in.read<"kk">();
		const EquipResult result = passGod(player, findItem(player, giver), findItem(player, receiver));
		out.write<"c">(result);
		if (result != Success) return;
		for (const auto& key : {giver, receiver}) writeItem(out, *findItem(player, key), &player);
	});
	game.answer(16016, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto meal = readMeal(player, in);
		out.write<"c">(meal.result);
		if (meal.result == Success) writeItem(out, meal.after, &player);
	});
	game.answer(16015, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto meal = readMeal(player, in);
		if (meal.result == Success && !pay(player, {.coins = meal.coins})) meal.result = NoCoins;
		out.write<"c">(meal.result);
		if (meal.result != Success) return;
		*findItem(player, meal.after.key) = meal.after;
		std::erase_if(player.state<BagState>().items,
		              [&](const Item& item) { return std::ranges::find(meal.eaten, item.key) != meal.eaten.end(); });
		writeItem(out, meal.after, &player);
	});

	game.answer(16021, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		const Item* item = findItem(player, key);
		const bool more = item && item->gear.strength < mostStrength;
		auto price = more ? strengthPrice(*item) : Price{};
		out.write<"iic">(price.stones, price.coins, more ? Gear::strengthAddition : 0);
	});
	game.answer(16020, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = itemNumbered(player, in.read<"i">());
		Item* item = findItem(player, key);
		EquipResult result = item ? strengthen(game, player, *item) : Missing;
		// Taking stones may have moved the items.
		item = findItem(player, key);
		out.write<"cHI">(result, std::min<int64_t>(countOf(player, strengthStone), 65'535), player.coins);
		writeItem(out, item ? *item : Item(), &player);
	});

	game.answer(16030, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = itemNumbered(player, in.read<"i">());
		std::set<int> locked;
		for (auto [property, position] : in.list<"cc">()) locked.insert(position);
		int times = in.read<"c">() == 2 ? 5 : 1;
		const Item* item = findItem(player, key);
		auto& state = player.state<EquipState>();
		EquipResult result = Success;
		if (!item)
			result = Missing;
		else if (rowOf(*item).type != GoodsUtils::EQUIP || rowOf(*item).fashion)
			result = NoWashing;
		else if (rowOf(*item).color == 0)
			result = TooPlain;
		else if (allLocked(*item, locked))
			result = NothingRolled;
		else {
			auto band = std::find_if(Config::GoodsWashNeed.begin(), Config::GoodsWashNeed.end(), [&](const auto& row) {
				return rowOf(*item).lv >= row.min_lv && rowOf(*item).lv <= row.max_lv;
			});
			int coins = band == Config::GoodsWashNeed.end() ? 0 : band->needCoin;
			result = take(player, washLock, {static_cast<int>(locked.size()) * times, coins * times}, NoLocks);
		}
		std::vector<std::vector<GearLine>> rolled;
		if (result == Success) {
			item = findItem(player, key);
			for (int i = 0; i < times; ++i) rolled.push_back(roll(*item, locked, game.chance));
			state = {key, rolled};
		}
		int number = 0;
		out.write<"c">(result).list(rolled, [&](const auto& lines) {
			constexpr int washGroup = 3;
			out.write<"c">(++number).list(lines, [&](const GearLine& line) {
				out.write<"cciccc">(washGroup, line.property, line.value, line.colour, line.position,
				                    locked.contains(line.position));
			});
		});
		out.write<"I">(player.coins);
	});
	game.answer(16031, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [number, chosen] = in.read<"ic">();
		const auto key = itemNumbered(player, number);
		Item* item = findItem(player, key);
		auto& state = player.state<EquipState>();
		bool good = item && state.washed == key && chosen >= 1 && static_cast<size_t>(chosen) <= state.results.size();
		if (good) {
			item->gear.wash = state.results[static_cast<size_t>(chosen - 1)];
			state = {};
		}
		out.write<"c">(good ? Success : item ? NothingRolled : Missing);
		writeItem(out, item ? *item : Item(), &player);
	});

	game.answer(16081, [](Player& player, MessageReader& in, MessageWriter& out) {
		const Item* item = findItem(player, itemNumbered(player, in.read<"i">()));
		if (!item) return void(out.write<"c">(Missing));
		int level = item->gear.refine;
		const auto* next = Config::Sacred.find(level + 1);
		auto price = refinePrice(*item);
		constexpr int coins = 1000;
		std::vector<std::pair<int, int>> needs;
		if (next) needs = {{refineStone, price.stones}, {coins, price.coins}};
		const auto* now = Config::Sacred.find(level);
		out.write<"cchch">(next ? Success : Complete, level, now ? now->addition : 0, next ? next->lv : level,
		                   next ? next->addition : 0);
		out.list<"ii">(needs);
	});
	game.answer(16082, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = itemNumbered(player, in.read<"i">());
		Item* item = findItem(player, key);
		EquipResult result = Missing;
		if (item && rowOf(*item).lv < Config::refiningLevel)
			result = TooLow;
		else if (item && !Config::Sacred.find(item->gear.refine + 1))
			result = Complete;
		else if (item)
			result = take(player, refineStone, refinePrice(*item), NoRefineStones);
		out.write<"c">(result);
		if (result != Success) return;
		item = findItem(player, key);
		++item->gear.refine;
		writeItem(out, *item, &player);
	});
}

} // namespace localserver
