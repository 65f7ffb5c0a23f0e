#include "localserver/Daily.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/Bag.h"

#include <span>

namespace localserver {

namespace {

/// A pack of things that all players buy from one stock.
struct Pack {
	int number;
	const char* name;
	int gift, price;
	/// How many there are a day, and how many one player may buy; 999 for as many as it likes.
	int stock, limit;
	/// Only one of its things is in it.
	bool random = false;
};

constexpr Pack openingPacks[] = {{1, "新星礼包", 330'152, 98, 300, 3},
                                 {2, "成长礼包", 330'155, 298, 200, 2},
                                 {3, "冲刺礼包", 330'158, 688, 100, 1},
                                 {4, "幸运盲盒", 330'016, 58, 500, 999, true}};
constexpr Pack mergedPacks[] = {{1, "重逢礼包", 330'302, 128, 300, 3},
                                {2, "同心礼包", 330'304, 388, 200, 2},
                                {3, "盛会礼包", 330'307, 888, 80, 1},
                                {4, "惊喜盲盒", 330'093, 168, 400, 999, true}};

/// What was sold of each stock today, and what one player has bought, by the activity and the pack's number.
struct PackState {
	static constexpr const char* name = "packs";
	std::map<int, Daily> sold;
	FIELDS(sold);
};

/// The shop of an activity, with the ids of its list and of a purchase.
struct Shop {
	int activity, list, purchase;
	std::span<const Pack> packs;
	/// Whether the list says which packs hold only one of their things.
	bool tellsRandom;
};

constexpr int merged = 23;

/// Until the packs change: those of a new server stand a week, from Monday on.
int packsLeft(Game& game, const Shop& shop) {
	const int left = secondsLeft(game, shop.activity);
	if (left > 0 || shop.activity == merged || !game.options.calendar) return left;
	constexpr int week = 7;
	return (week + 1 - weekdayOf(game.now())) * oneDay - secondsOfDay(game.now());
}

int keyOf(const Shop& shop, const Pack& pack) { return shop.activity * 100 + pack.number; }

int stockOf(Game& game, const Shop& shop, const Pack& pack) {
	// The others buy all day long.
	const double past = static_cast<double>(secondsOfDay(game.now())) / oneDay;
	const int others = static_cast<int>(pack.stock * past * 0.8);
	return std::max(0, game.state<PackState>().sold[keyOf(shop, pack)].left(game, pack.stock) - others);
}

Play buy(Game& game, Player& player, const Shop& shop, int number) {
	constexpr int unlimited = 999;
	auto pack = std::ranges::find(shop.packs, number, &Pack::number);
	if (pack == shop.packs.end()) return Play::Failed;
	if (packsLeft(game, shop) == 0) return Play::Over;
	auto& bought = player.state<PackState>().sold[keyOf(shop, *pack)];
	if (stockOf(game, shop, *pack) == 0) return Play::SoldOut;
	if (pack->limit != unlimited && bought.left(game, pack->limit) == 0) return Play::LimitReached;
	if (!pay(player, {.golds = pack->price})) return Play::NoDiamonds;
	bought.use(game);
	game.state<PackState>().sold[keyOf(shop, *pack)].use(game);
	give(player, unpack(player, pack->gift, game.chance));
	return Play::Done;
}

void open(Game& game, const Shop& shop) {
	game.answer(shop.list, [&game, shop](Player&, MessageReader&, MessageWriter& out) {
		const int left = packsLeft(game, shop);
		out.list(left > 0 ? shop.packs : std::span<const Pack>(), [&](const Pack& pack) {
			out.write<"csiiihc">(pack.number, pack.name, pack.gift, pack.price, stockOf(game, shop, pack), pack.limit,
			                     (left + oneDay - 1) / oneDay);
			if (shop.tellsRandom) out.write<"c">(pack.random);
		});
	});
	game.answer(shop.purchase, [&game, shop](Player& player, MessageReader& in, MessageWriter& out) {
		const Play result = buy(game, player, shop, in.read<"c">());
		out.write<"ci">(result, player.golds);
	});
}

} // namespace

void packModule(Game& game) {
	addActivity(game, {.type = merged, .days = 2});
	open(game, {0, 30'000, 30'001, openingPacks, true});
	open(game, {merged, 30'370, 30'371, mergedPacks, false});
}

} // namespace localserver
