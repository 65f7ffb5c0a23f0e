#include "localserver/Daily.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/Bag.h"

#include <set>

namespace localserver {

namespace {

/// What a player has bought in the three shops: the VIP gifts of the present activity, and how much a day of the rest.
struct RowShopState {
	static constexpr const char* name = "rowShops";
	double began = 0;
	std::set<int> vipGifts;
	std::map<int, Daily> materials, exchanges;
	FIELDS(began, vipGifts, materials, exchanges);
};

constexpr int vipShop = 17, materialShop = 21, merchant = 28, unlimited = -1;

struct VipGift {
	int id, vip, gift, price;
};
constexpr VipGift vipGifts[] = {{1, 0, 311'101, 68},    {2, 1, 311'102, 128},  {3, 3, 311'104, 288},
                                {4, 5, 311'106, 588},   {5, 7, 311'108, 988},  {6, 9, 311'110, 1688},
                                {7, 12, 311'113, 2888}, {8, 15, 311'115, 4888}};

struct Material {
	int id, type, price, limit;
};
constexpr Material materials[] = {{1, 2011, 40, 20}, {2, 2012, 40, 20},        {3, 2013, 40, 20}, {4, 2014, 40, 20},
                                  {5, 2015, 40, 20}, {6, 1021, 10, unlimited}, {7, 1022, 28, 50}, {8, 1023, 80, 10}};

struct Exchange {
	int id, gift;
	Goods price;
	int limit;
};
constexpr Exchange exchanges[] = {{1, 330'311, {63001, 100}, 10}, {2, 330'313, {63001, 180}, 5},
                                  {3, 330'315, {64001, 50}, 5},   {4, 330'317, {64001, 100}, 2},
                                  {5, 330'318, {61002, 100}, 1},  {6, 330'311, {90'002, 5}, unlimited}};

int leftToday(Game& game, const std::map<int, Daily>& bought, int id, int limit) {
	auto found = bought.find(id);
	return limit == unlimited ? unlimited : found == bought.end() ? limit : found->second.left(game, limit);
}

RowShopState& boughtBy(Game& game, Player& player) {
	auto& state = player.state<RowShopState>();
	if (const double began = runOf(game, vipShop).start; state.began != began) {
		state.began = began;
		state.vipGifts.clear();
	}
	return state;
}

void sellVipGifts(Game& game) {
	game.answer(30160, [&game](Player& player, MessageReader&, MessageWriter& out) {
		enum { NoVip, Bought, Buyable };
		const auto& state = boughtBy(game, player);
		out.write<"i">(secondsLeft(game, vipShop));
		out.list(vipGifts, [&](const VipGift& each) {
			out.write<"cciic">(each.id, each.vip, each.gift, each.price,
			                   state.vipGifts.contains(each.id) ? Bought
			                   : player.vip < each.vip          ? NoVip
			                                                    : Buyable);
		});
	});
	game.answer(30161, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"c">();
		auto& state = boughtBy(game, player);
		auto found = std::ranges::find(vipGifts, id, &VipGift::id);
		const Play result = found == std::end(vipGifts)             ? Play::Failed
		                    : secondsLeft(game, vipShop) == 0       ? Play::Over
		                    : player.vip < found->vip               ? Play::NoVip
		                    : state.vipGifts.contains(id)           ? Play::NoMore
		                    : !pay(player, {.golds = found->price}) ? Play::NoDiamonds
		                                                            : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		state.vipGifts.insert(id);
		give(player, unpack(player, found->gift, game.chance));
	});
}

void sellMaterials(Game& game) {
	game.answer(30190, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = boughtBy(game, player);
		out.write<"i">(secondsLeft(game, materialShop));
		out.list(materials, [&](const Material& each) {
			out.write<"ciii">(each.id, each.type, each.price, leftToday(game, state.materials, each.id, each.limit));
		});
	});
	game.answer(30191, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const auto [id, count] = in.read<"ci">();
		constexpr int most = 999;
		auto& state = boughtBy(game, player);
		auto found = std::ranges::find(materials, id, &Material::id);
		const bool known = found != std::end(materials) && count > 0 && count <= most;
		const int left = known ? leftToday(game, state.materials, id, found->limit) : 0;
		const Play result = !known                                                   ? Play::Failed
		                    : secondsLeft(game, materialShop) == 0                   ? Play::Over
		                    : left != unlimited && left < count                      ? Play::NoMore
		                    : !pay(player, {.golds = int64_t{count} * found->price}) ? Play::NoDiamonds
		                                                                             : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		state.materials[id].use(game, count);
		give(player, found->type, count);
	});
}

void exchange(Game& game) {
	game.answer(30220, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = boughtBy(game, player);
		out.write<"i">(secondsLeft(game, merchant));
		out.list(exchanges, [&](const Exchange& each) {
			out.write<"ciiii">(each.id, each.gift, each.price.type, each.price.num,
			                   leftToday(game, state.exchanges, each.id, each.limit));
		});
	});
	game.answer(30221, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int id = in.read<"c">();
		auto& state = boughtBy(game, player);
		auto found = std::ranges::find(exchanges, id, &Exchange::id);
		const Play result = found == std::end(exchanges)                              ? Play::Failed
		                    : secondsLeft(game, merchant) == 0                        ? Play::Over
		                    : leftToday(game, state.exchanges, id, found->limit) == 0 ? Play::NoMore
		                    : !take(player, found->price.type, found->price.num)      ? Play::Failed
		                                                                              : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		state.exchanges[id].use(game);
		give(player, unpack(player, found->gift, game.chance));
	});
}

} // namespace

void rowShopModule(Game& game) {
	addActivity(game, {.type = vipShop, .days = 4});
	addActivity(game, {.type = materialShop, .days = 3});
	addActivity(game, {.type = merchant, .days = 3});
	sellVipGifts(game);
	sellMaterials(game);
	exchange(game);
}

} // namespace localserver
