#include "localserver/trainer/fashion/Fashion.h"

#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

namespace {

using Config::GoodsAttributes;
using Costume = FashionState::Costume;

/// What the client's texts for costumes call the results.
enum class FashionResult {
	Failed = 0,
	Success = 1,
	Worn = 2,
	NotOwned = 3,
	Strongest = 4,
	NoCoins = 5,
	NoMaterial = 6,
	AllStars = 7,
	NoStarMaterial = 8,
	NoStars = 9
};
constexpr int ownLook = FashionState::ownLook, firstItem = 30'000, mostStrength = 50, mostStars = 7;
constexpr int thread = 65001, starButton = 65003;

/// Costumes that belong together, and what they add once a player owns all of them.
struct Suit {
	const char* name;
	std::array<int, 3> costumes;
	GoodsAttributes bonus;
};
constexpr Suit suits[] = {
    {"第一天上路", {2, 3, 4}, {.att = 60, .hp_lim = 600}},
    {"粮仓联防队", {5, 20, 24}, {.def = 80, .hp_lim = 800}},
    {"雨天俱乐部", {6, 13, 15}, {.def_m = 120, .hp_lim = 600}},
    {"打雷也不怕", {7, 17, 26}, {.att = 100, .speed = 20}},
    {"清早合唱团", {8, 9, 22}, {.hit = 120, .speed = 20}},
    {"夜里留灯", {12, 19, 31}, {.att = 80, .hit = 100}},
    {"甜食分享会", {11, 32, 34}, {.ten = 100, .hp_lim = 1200}},
    {"灶台边上", {14, 27, 39}, {.att = 120, .crit = 100}},
    {"慢慢来", {16, 23, 38}, {.def = 120, .def_p = 120}},
    {"菜园开会", {10, 18, 30}, {.def = 100, .ten = 120}},
    {"谁最好看", {25, 28, 40}, {.crit = 120, .dodge = 120}},
    {"追风去", {33, 36, 37}, {.att = 140, .speed = 40}},
    {"山腰手作铺", {21, 29, 35}, {.hp_lim = 1500, .dodge = 100}},
};

const Config::GoodsRow* itemOf(int type) { return Config::Goods.find(firstItem + type); }
/// Costumes are numbered without a gap.
int lastCostume() {
	int type = ownLook;
	while (itemOf(type + 1)) ++type;
	return type;
}

/// Each star adds a tenth to all that a costume gives.
GoodsAttributes withStars(const GoodsAttributes& all, int stars) { return percentOf(all, 100 + 10 * stars); }
GoodsAttributes baseOf(int type, int stars) {
	const auto* item = itemOf(type);
	int quality = item ? item->color : 0;
	return withStars({.att = 30 * quality, .def = 20 * quality, .speed = 3 * quality, .hp_lim = 300 * quality}, stars);
}
GoodsAttributes strengthOf(int strength, int stars) {
	// The later levels bring more, as the pets have grown meanwhile.
	int weight = strength * (strength + 2);
	return withStars({.att = weight, .def = 2 * weight / 3, .hp_lim = 10 * weight}, stars);
}

bool isComplete(const FashionState& state, const Suit& suit) {
	return std::ranges::all_of(suit.costumes, [&](int type) { return state.costumes.contains(type); });
}

GoodsAttributes suitBonus(const FashionState& state) {
	GoodsAttributes sum;
	for (const auto& suit : suits)
		if (isComplete(state, suit)) add(sum, suit.bonus);
	return sum;
}

// ---- The next step of a costume ----

int expNeed(const Costume& costume) { return 10 * (2 + costume.strength / 5); }
int strengthPrice(const Costume& costume) { return 500 * (costume.strength + 1); }
Goods strengthNeeds(const Costume& costume) { return {thread, 1 + costume.strength / 2}; }
int starPrice(const Costume& costume) { return 20'000 * (costume.stars + 1); }
Goods starNeeds(const Costume& costume) { return {starButton, 2 * (costume.stars + 1) * (costume.stars + 1)}; }

/// Takes coins and materials, or tells which of them there are too few of.
FashionResult payFor(Player& player, int coins, const Goods& needs, FashionResult noMaterial) {
	using enum FashionResult;
	auto lack = pay(player, {needs}, {.coins = coins});
	return lack == Lack::Nothing ? Success : lack == Lack::Goods ? noMaterial : NoCoins;
}

/// What keeps a costume from being strengthened or raised, whatever the player may have.
FashionResult strengthGate(const FashionState& state, int type) {
	using enum FashionResult;
	auto found = state.costumes.find(type);
	return found == state.costumes.end() ? NotOwned : found->second.strength >= mostStrength ? Strongest : Success;
}
FashionResult starGate(const FashionState& state, int type) {
	using enum FashionResult;
	auto found = state.costumes.find(type);
	return type == ownLook                    ? NoStars
	       : found == state.costumes.end()    ? NotOwned
	       : found->second.stars >= mostStars ? AllStars
	                                          : Success;
}

FashionResult strengthen(Player& player, int type, engine::Random& chance) {
	using enum FashionResult;
	auto& state = player.state<FashionState>();
	if (FashionResult gate = strengthGate(state, type); gate != Success) return gate;
	auto& costume = state.costumes[type];
	if (FashionResult paid = payFor(player, strengthPrice(costume), strengthNeeds(costume), NoMaterial);
	    paid != Success)
		return paid;
	// One stitch in five counts twice.
	constexpr int exp = 10;
	costume.exp += chance.between(1, 5) == 1 ? 2 * exp : exp;
	if (costume.exp >= expNeed(costume)) {
		costume.exp -= expNeed(costume);
		++costume.strength;
	}
	return Success;
}

FashionResult raiseCostume(Player& player, int type) {
	using enum FashionResult;
	auto& state = player.state<FashionState>();
	if (FashionResult gate = starGate(state, type); gate != Success) return gate;
	auto& costume = state.costumes[type];
	FashionResult paid = payFor(player, starPrice(costume), starNeeds(costume), NoStarMaterial);
	if (paid == Success) ++costume.stars;
	return paid;
}

FashionResult wear(Player& player, int type) {
	using enum FashionResult;
	auto& state = player.state<FashionState>();
	if (state.worn == type) return Worn;
	if (!state.costumes.contains(type)) return NotOwned;
	state.worn = type;
	return Success;
}

// ---- Messages ----

void writeCostume(MessageWriter& out, const Player& player, int type) {
	const auto& state = player.state<FashionState>();
	auto found = state.costumes.find(type);
	bool owned = found != state.costumes.end();
	Costume costume = owned ? found->second : Costume();
	out.write<"csccc">(type, type == ownLook ? "本色" : itemOf(type)->goods_name, owned, state.worn == type,
	                   costume.strength);
	writeAttributes(out, baseOf(type, costume.stars));
	writeAttributes(out, strengthOf(costume.strength, costume.stars));
}

void writeStrength(MessageWriter& out, const FashionState& state, int type) {
	auto found = state.costumes.find(type);
	Costume now = found == state.costumes.end() ? Costume() : found->second, next = now;
	next.strength = std::min(now.strength + 1, mostStrength);
	auto needs = strengthNeeds(now);
	out.write<"ccchhi">(strengthGate(state, type), now.strength, next.strength, now.exp, expNeed(now),
	                    strengthPrice(now));
	out.write<"hii">(1, needs.type, needs.num);
	auto before = strengthOf(now.strength, now.stars), after = strengthOf(next.strength, now.stars);
	writeAttributes(out, before, after);
	writeAttributes(out, after);
}

void writeStars(MessageWriter& out, const FashionState& state, int type) {
	auto found = state.costumes.find(type);
	Costume now = found == state.costumes.end() ? Costume() : found->second;
	int next = std::min(now.stars + 1, mostStars);
	auto needs = starNeeds(now);
	auto describe = [type](int stars) {
		return type == ownLook ? std::string()
		       : stars == 0    ? std::string("升星以后，这身时装给的属性会变多。")
		                       : fmt::format("这身时装给的属性提高{}%。", 10 * stars);
	};
	out.write<"ccci">(starGate(state, type), now.stars, next, starPrice(now));
	out.write<"hii">(1, needs.type, needs.num);
	out.write<"ss">(describe(now.stars), describe(next));
}

void writeSuits(MessageWriter& out, const FashionState& state) {
	int number = 0;
	out.list(suits, [&](const Suit& suit) {
		out.write<"csc">(++number, suit.name, isComplete(state, suit));
		out.list(suit.costumes, [&](int type) { out.write<"cc">(type, state.costumes.contains(type)); });
		writeAttributes(out, suit.bonus);
		out.write<"i">(powerOf(suit.bonus));
	});
	writeAttributes(out, suitBonus(state));
}

} // namespace

void FashionState::begin(Player& player) {
	if (!player.invented) return;
	auto chance = player.chance();
	constexpr int levelsForOne = 12;
	for (int i = 0; i < player.level / levelsForOne; ++i)
		costumes[chance.between(ownLook + 1, lastCostume())] = {.strength = std::min(player.level / 8, mostStrength)};
	worn = chance.pick(costumes).first;
}

bool isCostume(int itemType) { return itemType > firstItem + ownLook && itemType <= firstItem + lastCostume(); }

int newCostume(const Player& player, engine::Random& chance) {
	std::vector<int> missing;
	for (int type = ownLook + 1; itemOf(type); ++type)
		if (!player.state<FashionState>().costumes.contains(type) && !has(player, firstItem + type))
			missing.push_back(firstItem + type);
	if (missing.empty()) return 0;
	return chance.pick(missing);
}

bool winCostume(Player& player, int itemType) {
	int type = itemType - firstItem;
	if (!isCostume(itemType) || !player.state<FashionState>().costumes.try_emplace(type).second) return false;
	player.push(MessageWriter(61508).write<"c">(type));
	return true;
}

void useCostumes(Player& player, int itemType, int count) {
	constexpr int buttonsForQuality = 5;
	if (winCostume(player, itemType)) --count;
	if (count > 0) give(player, starButton, buttonsForQuality * count * std::max(1, Config::Goods[itemType].color));
}

GoodsAttributes fashionBonus(const Player& player) {
	const auto& state = player.state<FashionState>();
	GoodsAttributes sum = suitBonus(state);
	if (auto worn = state.costumes.find(state.worn); worn != state.costumes.end()) {
		add(sum, baseOf(state.worn, worn->second.stars));
		add(sum, strengthOf(worn->second.strength, worn->second.stars));
	}
	return sum;
}

void fashionModule(Game& game) {
	using enum FashionResult;
	game.answer(61501, [](Player& player, MessageReader&, MessageWriter& out) {
		int last = lastCostume();
		out.write<"h">(last);
		for (int type = ownLook; type <= last; ++type) writeCostume(out, player, type);
	});
	game.order<"c">(61502, wear);
	game.answer(61503, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		int type = in.read<"c">();
		FashionResult result = strengthen(player, type, game.chance);
		out.write<"c">(result);
		if (result == Success) out.write<"c">(type);
	});
	game.answer(61504, [](Player& player, MessageReader&, MessageWriter& out) {
		writeSuits(out, player.state<FashionState>());
	});
	game.answer(61505, [](Player& player, MessageReader& in, MessageWriter& out) {
		writeStrength(out, player.state<FashionState>(), in.read<"c">());
	});
	game.answer(61506, [](Player& player, MessageReader& in, MessageWriter& out) {
		writeStars(out, player.state<FashionState>(), in.read<"c">());
	});
	game.answer(61507, [](Player& player, MessageReader& in, MessageWriter& out) {
		int type = in.read<"c">();
		FashionResult result = raiseCostume(player, type);
		out.write<"c">(result);
		if (result == Success) out.write<"c">(type);
	});
}

} // namespace localserver
