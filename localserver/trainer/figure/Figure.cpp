#include "localserver/Game.h"
#include "localserver/attributes.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/social/marriage/Love.h"
#include "player/GoodsUtils.h"

namespace localserver {

namespace {

enum class FigureResult {
	Failed = 0,
	Success = 1,
	Missing = 2,
	Strongest = 14,
	NoCoins = 15,
	NoMaterial = 31,
	LastForm = 32,
	TooWeak = 33,
	AheadOfTrainer = 34,
	NoLove = 35,
};
constexpr int mostItemStrength = 50, lastItemForm = 5;

/// A costume or the ring of a player, or nothing.
Item* findWorn(Player& player, const engine::Key& key) {
	Item* item = findItem(player, key);
	return item && Config::Goods[item->type].type == 1 && Config::Goods[item->type].fashion ? item : nullptr;
}

int colorOf(const Item& item) { return Config::Goods[item.type].color; }
int coinsFor(const Item& item) { return 600 * (item.gear.strength + 1) * (colorOf(item) + 1); }
int loveFor(const Item& item) { return 10 * (item.gear.strength + 1); }
/// How strong a piece must be to take its next form. A costume in its last one can't be strengthened any more.
int strengthFor(const Item& item) {
	return colorOf(item) + 1 == lastItemForm ? mostItemStrength : 5 * (colorOf(item) + 1);
}

std::vector<localserver::Goods> materialsFor(const Item& item) {
	constexpr int satin = 65002, button = 65003;
	int color = colorOf(item);
	std::vector<localserver::Goods> needs = {{satin, 5 * (color + 1)}};
	if (color >= 2) needs.push_back({button, 3 * (color - 1)});
	return needs;
}

FigureResult strengthen(Player& player, Item& item, bool ring) {
	using enum FigureResult;
	if (item.gear.strength >= mostItemStrength || (!ring && colorOf(item) >= lastItemForm)) return Strongest;
	if (!ring && item.gear.strength >= player.level) return AheadOfTrainer;
	if (ring) {
		auto& love = player.state<LoveState>().points;
		if (love < loveFor(item)) return NoLove;
		love -= loveFor(item);
	} else if (!pay(player, {.coins = coinsFor(item)})) {
		return NoCoins;
	}
	++item.gear.strength;
	return Success;
}

FigureResult evolve(Player& player, const engine::Key& key) {
	using enum FigureResult;
	const Item item = *findItem(player, key);
	if (colorOf(item) >= lastItemForm) return LastForm;
	if (item.gear.strength < strengthFor(item)) return TooWeak;
	auto needs = materialsFor(item);
	for (const auto& need : needs)
		if (!has(player, need.type, need.num)) return NoMaterial;
	for (const auto& need : needs) take(player, need.type, need.num);
	// The forms of a piece have ids in a row.
	++findItem(player, key)->type;
	return Success;
}

/// The properties of a piece as they would be.
void writeProperties(MessageWriter& out, const Item& item) {
	Config::GoodsAttributes properties = Config::Goods[item.type];
	for (const auto& property : mirevale::GoodsUtils::baseProperties)
		properties.*property.value = item.gear.strengthened(properties.*property.value);
	writeAttributes(out, properties);
}

} // namespace

void figureModule(Game& game) {
	using enum FigureResult;
	for (int first : {16040, 16060}) {
		bool ring = first == 16060;
		game.answer(first, [ring](Player& player, MessageReader& in, MessageWriter& out) {
			auto [key, kind] = in.read<"kc">();
			Item* item = findWorn(player, key);
			FigureResult result = item ? strengthen(player, *item, ring) : Missing;
			out.write<"c">(result);
			if (result == Success) writeItem(out, *item);
		});
		game.answer(first + 1, [ring](Player& player, MessageReader& in, MessageWriter& out) {
			const Item* item = findWorn(player, in.read<"k">());
			if (!item) return void(ring ? out.write<"ih">(0, 0) : out.write<"iih">(0, 0, 0));
			if (ring)
				out.write<"i">(loveFor(*item));
			else
				out.write<"ii">(coinsFor(*item), coinsFor(*item) / 500);
			Item next = *item;
			++next.gear.strength;
			writeProperties(out, next);
		});
		game.answer(first + 10, [](Player& player, MessageReader& in, MessageWriter& out) {
			const Item* item = findWorn(player, in.read<"k">());
			if (!item) return void(out.write<"hih">(0, 0, 0));
			Item next = *item;
			bool last = colorOf(next) >= lastItemForm;
			if (!last) ++next.type;
			out.list(last ? std::vector<localserver::Goods>() : materialsFor(*item),
			         [&](const localserver::Goods& need) { out.write<"ii">(need.type, need.num); });
			out.write<"i">(next.type);
			writeProperties(out, next);
		});
		game.answer(first + 11, [](Player& player, MessageReader& in, MessageWriter& out) {
			const auto key = in.read<"k">();
			FigureResult result = findWorn(player, key) ? evolve(player, key) : Missing;
			out.write<"c">(result);
			if (result == Success) writeItem(out, *findItem(player, key));
		});
	}
}

} // namespace localserver
