#include "localserver/pay/shop/coinPurchase.h"

#include "config/Vip.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/room.h"

namespace localserver {

namespace {

constexpr int price = 10;

int purchasesOf(const Player& player) { return vipValue(player.vip, Config::Perk::CoinPurchases); }

int leftFor(const ShopState& shop, const Player& player) {
	return std::max(0, purchasesOf(player) - shop.coinPurchases);
}

} // namespace

/// Two hours of battles. Who has paid much has many pets to compose, and gets more for it.
int coinsFor(const Player& player) { return (20'000 + 4 * player.level * player.level) * (5 + player.vip) / 5; }

int priceOfCoins(const Player& player, int64_t coins) {
	return std::max(1, static_cast<int>(coins * price / coinsFor(player)));
}

void writeCoinPurchase(engine::MessageWriter& out, const ShopState& shop, const Player& player) {
	const int left = leftFor(shop, player);
	out.write<"cCiiiiC">(player.vip, purchasesOf(player), coinsFor(player), price, 10 * price, left * price, left);
}

void answerCoinPurchase(Game& game) {
	game.answer(26003, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Done = 1, NoDiamonds = 4, UsedUp, PurseIsFull = 7 };
		const int times = in.read<"C">();
		auto& shop = shopOf(game, player);
		std::vector<std::pair<int, int>> yields;
		Money sum;
		for (int i = 0; i < times; ++i) {
			const int luck = game.chance.between(1, 100);
			const int rate = luck <= 2 ? 5 : luck <= 8 ? 3 : luck <= 25 ? 2 : 1;
			yields.push_back({coinsFor(player) * rate, rate});
			sum.coins += yields.back().first;
		}
		const int result = times < 1 || times > leftFor(shop, player)        ? UsedUp
		                   : !hasRoomFor(player, sum)                        ? PurseIsFull
		                   : !pay(player, {.golds = int64_t{price} * times}) ? NoDiamonds
		                                                                     : Done;
		if (result == Done) {
			shop.coinPurchases += times;
			did(game, player, Deed::BuyCoins, times);
			earn(player, sum);
		} else {
			yields.clear();
		}
		out.write<"cIi">(result, player.coins, player.golds).list<"ic">(yields);
	});
}

} // namespace localserver
