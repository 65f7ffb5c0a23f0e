#include "config/Vip.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/shop/Shop.h"
#include "localserver/pay/shop/coinPurchase.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

enum class MysteryResult { Failed, Done, NoOffer, NoCoins, NoDiamonds, UsedUp, SoldOut };

constexpr int refreshPrice = 20, hours = 4;

/// What may be offered, with its full price. Rare things need luck.
struct MysteryWare {
	int type, num, coins, golds;
	bool rare = false;
};
constexpr MysteryWare mysteryWares[] = {
    {61003, 5, 0, 200},         {61001, 20, 60'000, 0},     {anyCrystal, 10, 40'000, 0}, {1022, 2, 0, 120},
    {63001, 50, 0, 200},        {64001, 5, 0, 100},         {61002, 10, 0, 100},         {391'004, 3, 120'000, 0},
    {65002, 3, 0, 120},         {65003, 5, 0, 75},          {10103, 2, 0, 60},           {930'002, 5, 60'000, 0},
    {940'002, 3, 0, 120},       {1030, 50, 100'000, 0},     {10403, 5, 90'000, 0},       {391'005, 1, 0, 150, true},
    {391'018, 1, 0, 300, true}, {391'019, 1, 0, 900, true}, {920'000, 10, 0, 400, true}, {61004, 5, 0, 250, true}};

void refill(Game& game, ShopState& shop, const Player& player) {
	// VIP players see more of it.
	constexpr int places = 6, mostLuck = 80;
	const int count = places + vipValue(player.vip, Config::Perk::ShopPlaces);
	shop.mystery.clear();
	std::vector<const MysteryWare*> plain, rare;
	for (const MysteryWare& ware : mysteryWares) (ware.rare ? rare : plain).push_back(&ware);
	const auto draw = [&](std::vector<const MysteryWare*>& from) {
		const MysteryWare ware = fitted(player, *game.chance.draw(from));
		constexpr int percents[] = {100, 100, 90, 80, 80, 70, 50, 30};
		const int percent = game.chance.pick(percents);
		const int full = ware.golds > 0 ? ware.golds : ware.coins;
		shop.mystery.push_back({.id = ++shop.lastOffer % 100 + 1,
		                        .type = ware.type,
		                        .num = ware.num,
		                        .price = full * percent / 100,
		                        .forDiamonds = ware.golds > 0,
		                        .percent = percent});
	};
	if (game.chance.between(1, 100) <= shop.luck) {
		draw(rare);
		shop.luck = 10;
	} else {
		shop.luck = std::min(mostLuck, shop.luck + 5);
	}
	while (static_cast<int>(shop.mystery.size()) < count) draw(plain);
}

/// Changes the shop when its time has come, at the same hours for everybody.
void keepFresh(Game& game, ShopState& shop, const Player& player) {
	constexpr double period = hours * oneHour;
	const double next = (std::floor(game.now() / period) + 1) * period;
	if (std::exchange(shop.mysteryUntil, next) != next) refill(game, shop, player);
}

MysteryResult buy(const Game& game, Player& player, ShopState& shop, const std::vector<int>& ids) {
	using enum MysteryResult;
	Money price;
	std::vector<Goods> goods;
	for (int id : ids) {
		auto offer = std::ranges::find(shop.mystery, id, &ShopOffer::id);
		if (offer == shop.mystery.end() || std::ranges::count(ids, id) > 1) return SoldOut;
		(offer->forDiamonds ? price.golds : price.coins) += offer->price;
		goods.push_back({offer->type, offer->num});
	}
	if (goods.empty()) return NoOffer;
	if (!pay(player, price)) return price.coins > player.coins ? NoCoins : NoDiamonds;
	std::erase_if(shop.mystery, [&](const ShopOffer& offer) { return std::ranges::find(ids, offer.id) != ids.end(); });
	give(player, goods);
	did(game, player, Deed::BuyFromMerchant, static_cast<int>(goods.size()));
	return Done;
}

} // namespace

void answerMysteryShop(Game& game) {
	using enum MysteryResult;
	game.answer(26000, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& shop = shopOf(game, player);
		keepFresh(game, shop, player);
		out.write<"h">(shop.luck).list(shop.mystery, [&](const ShopOffer& offer) {
			constexpr int coins = 1, diamonds = 2;
			out.write<"ciiicc">(offer.id, offer.type, offer.num, offer.price, offer.forDiamonds ? diamonds : coins,
			                    offer.percent);
		});
		writeCoinPurchase(out, shop, player);
		out.write<"ii">(refreshPrice, static_cast<int>(std::ceil(shop.mysteryUntil - game.now())));
	});
	game.answer(26001, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto ids = in.list<"c">();
		auto& shop = shopOf(game, player);
		std::vector<ShopOffer> before = shop.mystery;
		const MysteryResult result = buy(game, player, shop, ids);
		if (result == Done)
			std::erase_if(before,
			              [&](const ShopOffer& offer) { return std::ranges::find(ids, offer.id) == ids.end(); });
		else
			before.clear();
		out.write<"c">(result).list(before, [&](const ShopOffer& offer) { out.write<"ii">(offer.type, offer.num); });
		out.write<"Ii">(player.coins, player.golds);
	});
	game.answer(26002, [&](Player& player, MessageReader&, MessageWriter& out) {
		const bool paid = pay(player, {.golds = refreshPrice});
		if (paid) {
			refill(game, shopOf(game, player), player);
			did(game, player, Deed::RefreshMerchant);
		}
		out.write<"ci">(paid ? Done : NoDiamonds, player.golds);
	});
}

} // namespace localserver
