#include "config/Goods.h"
#include "localserver/contests/pointsContest/Contest.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

constexpr int places = 9, priceOfRefresh = 50;
constexpr Ware wares[] = {{anyCrystal, 20, 60}, {1022, 2, 80},    {1023, 1, 200},  {61002, 5, 60},  {61003, 3, 100},
                          {61004, 8, 80},       {63001, 40, 90},  {64001, 8, 120}, {64004, 2, 100}, {65002, 5, 90},
                          {65003, 2, 160},      {400102, 1, 120}, {400202, 1, 120}};

} // namespace

void answerContestShop(Game& game) {
	enum { Failed, Done, TooFewMedals = 8 };
	auto stallOf = [&game](Player& player) -> Stall& {
		auto& stall = pointsContestOf(game, player).stall;
		stall.open(game, wares, places);
		for (auto& offer : stall.offers) offer.ware = fitted(player, offer.ware);
		return stall;
	};
	game.answer(56020, [=](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ih">(countOf(player, contestMedal), priceOfRefresh);
		out.list(stallOf(player).offers, [&](const Stall::Offer& offer) {
			const auto& [type, num, price] = offer.ware;
			out.write<"cihis">(offer.slot, type, num, price, Config::Goods[type].goods_name);
		});
	});
	game.answer(56021, [=](Player& player, MessageReader& in, MessageWriter& out) {
		const int slot = in.read<"c">();
		auto& stall = stallOf(player);
		const auto ware = stall.find(slot);
		int result = Failed;
		if (ware) result = take(player, contestMedal, ware->price) ? Done : TooFewMedals;
		if (result == Done) {
			stall.remove(slot);
			give(player, ware->type, ware->num);
		}
		out.write<"c">(result);
	});
	game.answer(56022, [=, &game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = pointsContestOf(game, player);
		const bool paid = state.points >= priceOfRefresh;
		if (paid) {
			state.points -= priceOfRefresh;
			stallOf(player).restock(game, wares, places);
		}
		out.write<"c">(paid ? Done : Failed);
	});
}

} // namespace localserver
