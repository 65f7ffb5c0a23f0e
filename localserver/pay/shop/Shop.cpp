#include "localserver/pay/shop/Shop.h"

#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

enum class ShopResult { Failed, Done, NoOffer, NoCoins, NoDiamonds, UsedUp };

/// What is always there. Its place, counted from 1, is its number.
struct Prop {
	int type, coins, golds, aDay;
};
constexpr Prop props[] = {{61003, 70'000, 0, 5},
                          {61003, 0, 40, 20},
                          {61001, 3'000, 0, 200},
                          {anyCrystal, 4'000, 0, 20},
                          {1021, 20'000, 0, 5},
                          {10001, 0, 30, 5},
                          {63001, 0, 4, 100},
                          {64001, 0, 20, 50},
                          {61002, 0, 10, 50},
                          {391004, 40'000, 0, 5},
                          {65001, 10'000, 0, 20},
                          {65003, 0, 15, 20},
                          {10102, 25'000, 0, 5},
                          {10103, 0, 30, 5},
                          {1030, 2'000, 0, 50},
                          {10401, 6'000, 0, 30},
                          {930'001, 5'000, 0, 30},
                          {940'001, 0, 15, 20},
                          {2001, 0, 15, 20},
                          {21001, 0, 500, 1},
                          {1032, 50'000, 0, 1},
                          {1032, 0, 30, 10},
                          // Eggs with six and seven stars, for whoever saves up for something.
                          {391'020, 10'000'000, 0, 1},
                          {391'021, 50'000'000, 0, 1}};

const Prop* propAt(int index) {
	return index >= 1 && index <= static_cast<int>(std::size(props)) ? &props[index - 1] : nullptr;
}

ShopResult buy(Game& game, Player& player, int index, int count) {
	using enum ShopResult;
	const Prop* prop = propAt(index);
	if (!prop || count < 1) return NoOffer;
	int& bought = shopOf(game, player).props[index];
	if (count > prop->aDay - bought) return UsedUp;
	if (!pay(player, {.golds = int64_t{prop->golds} * count, .coins = int64_t{prop->coins} * count}))
		return prop->coins > 0 ? NoCoins : NoDiamonds;
	bought += count;
	give(player, fitted(player, *prop).type, count);
	return Done;
}

} // namespace

ShopState& shopOf(const Game& game, Player& player) {
	auto& shop = player.state<ShopState>();
	if (std::exchange(shop.day, game.today()) != game.today()) {
		shop.props.clear();
		shop.souls.clear();
		shop.coinPurchases = shop.soulRefreshes = 0;
	}
	return shop;
}

void shopModule(Game& game) {
	game.answer(26010, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& shop = shopOf(game, player);
		constexpr int stars = 0;
		int index = 0;
		out.list(props, [&](const Prop& prop) {
			const int bought = shop.props[++index];
			out.write<"iiichhii">(index, fitted(player, prop).type, 1, stars, prop.aDay - bought, bought, prop.coins,
			                      prop.golds);
		});
	});
	game.order<"ih">(26011, buy);
	answerMysteryShop(game);
	answerSoulShop(game);
	answerCoinPurchase(game);
	answerBank(game);
}

} // namespace localserver
