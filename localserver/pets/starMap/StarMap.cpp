#include "localserver/pets/starMap/StarMap.h"

#include "config/Feature.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

namespace {

using Config::GoodsAttributes;

/// What the client's texts for star maps call the results.
enum class StarMapResult { Failed = 0, Success = 1, NoDust = 2, Lit = 3, BadLuck = 4, Complete = 5 };
constexpr int starsOfMap = 3, mostAttempts = 999;

struct Map {
	const char* name;
	std::array<const char*, starsOfMap> stars;
};
constexpr Map maps[] = {
    {"灯笼座", {"提手", "灯肚", "流苏"}}, {"茶壶座", {"壶嘴", "壶底", "壶盖"}}, {"纸鸢座", {"飘尾", "竹骨", "纸面"}},
    {"渡船座", {"船头", "船尾", "桅顶"}}, {"猫尾座", {"尾根", "尾弯", "尾尖"}}, {"风铃座", {"铃顶", "铃沿", "铃舌"}},
    {"面碗座", {"碗沿", "碗底", "热气"}}, {"长桥座", {"桥头", "桥心", "桥尾"}}, {"信封座", {"封口", "邮票", "落款"}},
    {"小溪座", {"泉眼", "浅滩", "渡口"}}, {"蜗居座", {"壳心", "壳沿", "触角"}}, {"归家座", {"屋脊", "门槛", "窗灯"}},
};
constexpr int stars = static_cast<int>(std::size(maps)) * starsOfMap;

/// The attributes in the order of the messages, and what a star of the first map adds.
struct StarKind {
	int GoodsAttributes::*attribute;
	int value;
};
constexpr StarKind starKinds[] = {
    {&GoodsAttributes::hp_lim, 400}, {&GoodsAttributes::att, 40},   {&GoodsAttributes::def, 30},
    {&GoodsAttributes::hit, 30},     {&GoodsAttributes::dodge, 30}, {&GoodsAttributes::crit, 30},
    {&GoodsAttributes::ten, 30},     {&GoodsAttributes::def_p, 30}, {&GoodsAttributes::def_m, 30},
    {&GoodsAttributes::speed, 6},
};

/// A star by its number, counted from 0 over all maps.
struct Star {
	int number;

	int map() const { return number / starsOfMap; }
	int id() const { return 100 + number; }
	/// The first attributes matter most and come most often.
	int kind() const {
		constexpr int order[] = {1, 0, 2, 0, 1, 9, 1, 0, 3, 5, 0, 1, 7, 2, 8, 0, 1, 4, 6, 1, 0, 9};
		return order[static_cast<size_t>(number) % std::size(order)];
	}
	/// The maps weigh 1, 3, 6, 10 ...: they last as long as the game, and are still felt at its end.
	int weight() const { return (1 + map()) * (2 + map()) / 2; }
	int value() const { return starKinds[kind()].value * weight(); }
	int price() const { return 5 * weight(); }
	/// The later stars of a map light up more rarely.
	int chance() const {
		constexpr int shares[] = {60, 45, 30};
		return shares[number % starsOfMap];
	}
};

GoodsAttributes bonusOf(int from, int to) {
	GoodsAttributes sum;
	for (Star star{from}; star.number < to; ++star.number) sum.*starKinds[star.kind()].attribute += star.value();
	return sum;
}

void writeBonus(MessageWriter& out, const GoodsAttributes& bonus) {
	for (const auto& kind : starKinds) out.write<"i">(bonus.*kind.attribute);
}

void writeMap(MessageWriter& out, const StarMapState& state, const engine::Key& pet) {
	auto found = state.lit.find(pet);
	int lit = found == state.lit.end() ? 0 : found->second;
	out.write<"h">(state.batch);
	writeBonus(out, bonusOf(0, lit));
	// A complete map makes room for the next one.
	int map = std::min(lit, stars - 1) / starsOfMap;
	out.write<"h">(starsOfMap);
	for (int i = 0; i < starsOfMap; ++i) {
		Star star{map * starsOfMap + i};
		constexpr int diamonds = 0;
		out.write<"ihii">(pet.id, star.id(), star.price(), diamonds);
		out.write<"csscci">(star.number < lit, maps[map].stars[static_cast<size_t>(i)], maps[map].name, map + 1,
		                    star.kind() + 1, star.value());
	}
}

struct Attempts {
	StarMapResult result = StarMapResult::Failed;
	int made = 0, succeeded = 0, cost = 0;
	GoodsAttributes gains;
};

/// Tries to light the next star, and with it done the ones behind it, as often as was asked for and the dust lasts.
Attempts light(Player& player, const engine::Key& pet, int id, int times, engine::Random& chance) {
	using enum StarMapResult;
	Attempts all;
	const auto* one = player.state<PetState>().find(pet);
	if (!player.mayOpen("starMap") || !one || one->position == 0 || times < 1 || times > mostAttempts) return all;
	int& lit = player.state<StarMapState>().lit[pet];
	const int before = lit;
	if (lit >= stars) return {Complete};
	if (id < Star{lit}.id()) return {Lit};
	if (id > Star{lit}.id()) return all;
	all.result = NoDust;
	for (; all.made < times && lit < stars; ++all.made) {
		Star star{lit};
		if (!take(player, starDust, star.price())) break;
		all.cost += star.price();
		if (chance.between(1, 100) > star.chance()) continue;
		++all.succeeded;
		++lit;
	}
	if (all.made > 0) all.result = all.succeeded > 0 ? Success : BadLuck;
	all.gains = bonusOf(before, lit);
	return all;
}

} // namespace

void StarMapState::begin(Player& player) {
	constexpr int levelsForStar = 8;
	if (!player.invented || !player.mayOpen("starMap")) return;
	for (const auto& pet : player.state<PetState>().pets)
		if (pet.position != 0)
			lit[pet.key] = std::min((player.level - Config::levelOf("starMap")) / levelsForStar, stars);
}

GoodsAttributes starMapBonus(const Player& player, const engine::Key& pet) {
	const auto& lit = player.state<StarMapState>().lit;
	auto found = lit.find(pet);
	return found == lit.end() ? GoodsAttributes() : bonusOf(0, std::min(found->second, stars));
}

int takeStars(Player& player, const engine::Key& pet) {
	auto lit = player.state<StarMapState>().lit.extract(pet);
	int back = 0;
	for (Star star{0}; lit && star.number < std::min(lit.mapped(), stars); ++star.number) back += star.price();
	return back;
}

void starMapModule(Game& game) {
	game.answer(63000, [](Player& player, MessageReader& in, MessageWriter& out) {
		writeMap(out, player.state<StarMapState>(), in.read<"k">());
	});
	game.answer(63001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		auto [pet, star, times] = in.read<"khh">();
		auto all = light(player, pet, star, times, game.chance);
		out.write<"chhhi">(all.result, all.made, all.succeeded, all.made - all.succeeded, all.cost);
		writeBonus(out, all.gains);
	});
	game.answer(63002, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [pet, batch] = in.read<"kh">();
		const bool good = batch >= 0 && batch <= mostAttempts;
		if (good) player.state<StarMapState>().batch = batch;
		out.write<"c">(good);
	});
}

} // namespace localserver
