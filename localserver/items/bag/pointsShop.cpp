#include "localserver/items/bag/pointsShop.h"

#include "config/Goods.h"
#include "localserver/items/bag/room.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

void answerPointsShop(Game& game, const PointsShop& shop) {
	enum Result { Failed, Done, TooPoor = 8, PurseIsFull = 10 };
	static constexpr int places = 9;
	auto stallOf = [&game, shop](Player& player) -> Stall& {
		auto& stall = shop.stall(player);
		stall.open(game, shop.wares, places);
		for (auto& offer : stall.offers) offer.ware = fitted(player, offer.ware);
		return stall;
	};
	auto payPoints = [shop](Player& player, int price) {
		int& points = shop.points(player);
		const bool can = points >= price;
		if (can) points -= price;
		return can;
	};
	game.answer(shop.question, [=](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ih">(shop.medal ? countOf(player, shop.medal) : shop.points(player), shop.refreshPrice);
		out.list(stallOf(player).offers, [&](const Stall::Offer& offer) {
			const auto& [type, num, price] = offer.ware;
			out.write<"cihis">(offer.slot, type, num, price, Config::Goods[type].goods_name);
		});
	});
	game.order<"c">(shop.question + 1, [=](Player& player, int slot) {
		auto& stall = stallOf(player);
		const auto ware = stall.find(slot);
		if (!ware) return Failed;
		if (!hasRoomFor(player, {{ware->type, ware->num}})) return PurseIsFull;
		if (!(shop.medal ? take(player, shop.medal, ware->price) : payPoints(player, ware->price))) return TooPoor;
		stall.remove(slot);
		give(player, ware->type, ware->num);
		return Done;
	});
	game.order(shop.question + 2, [=](Game& game, Player& player) {
		// The words for who is too poor speak of what offers cost.
		if (!payPoints(player, shop.refreshPrice)) return shop.medal ? Failed : TooPoor;
		stallOf(player).restock(game, shop.wares, places);
		return Done;
	});
}

} // namespace localserver
