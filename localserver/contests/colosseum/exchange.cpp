#include "localserver/Daily.h"
#include "localserver/contests/colosseum/Tournament.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

struct Offer {
	int id, type, num, cost, daily, all;
};
constexpr int unlimited = 9999;
constexpr Offer offers[] = {
    {1, anyCrystal, 10, 100, 5, unlimited}, {2, 61001, 30, 300, 3, unlimited},  {3, 61003, 3, 400, 2, unlimited},
    {4, 63001, 30, 300, 3, unlimited},      {5, 1022, 2, 500, 2, unlimited},    {6, 64004, 2, 300, 2, unlimited},
    {7, 65003, 2, 800, 1, unlimited},       {8, 61004, 10, 2000, 1, unlimited}, {9, 391019, 1, 20'000, 1, 1}};

/// How often a player has had each offer.
struct ExchangeState {
	static constexpr const char* name = "colosseumExchange";
	struct Count {
		Daily today;
		int all = 0;
		FIELDS(today, all);
	};
	std::map<int, Count> counts;
	FIELDS(counts);
};

int buy(Game& game, Player& player, int id) {
	enum { Failed, Done, TooPoor = 13, NoMore = 17, NoMoreToday };
	auto offer = std::ranges::find(offers, id, &Offer::id);
	if (offer == std::end(offers)) return Failed;
	auto& count = player.state<ExchangeState>().counts[id];
	if (count.all >= offer->all) return NoMore;
	if (count.today.left(game, offer->daily) <= 0) return NoMoreToday;
	int& coins = guessCoins(game, player);
	if (coins < offer->cost) return TooPoor;
	coins -= offer->cost;
	count.today.use(game);
	++count.all;
	give(player, fitted(player, *offer).type, offer->num);
	return Done;
}

} // namespace

void answerExchange(Game& game) {
	game.answer(57110, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"i">(guessCoins(game, player));
		auto& counts = player.state<ExchangeState>().counts;
		out.list(offers, [&](const Offer& offer) {
			const auto& count = counts[offer.id];
			out.write<"iiiiiiii">(offer.id, fitted(player, offer).type, offer.num, offer.cost, offer.daily, offer.all,
			                      count.today.used(game), count.all);
		});
	});
	game.order<"i">(57111, buy);
}

} // namespace localserver
