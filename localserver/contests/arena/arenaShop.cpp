/*
 * Sells goods for honour through three messages: 21010 shows a player's offers, 21011 buys one,
 * 21012 pays for new ones. The offers lie in the player's own HonorStall. Showing them goes
 * through stallOf, which opens the stall and fits the wares to the player, while buying takes the
 * stored offer as it stands.
 */
#include "localserver/contests/arena/arenaShop.h"

#include "config/Goods.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/Stall.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

constexpr int places = 6, priceOfRefresh = 50;
// Type, number and price of the whole lot: the row of 1021 gives three pieces for 200 honour.
constexpr Ware arenaWares[] = {{anyCrystal, 20, 200}, {1021, 3, 200},   {1022, 2, 500},   {61001, 20, 150},
                               {61002, 5, 250},       {61003, 2, 400},  {61004, 5, 300},  {63001, 20, 240},
                               {64003, 3, 180},       {65001, 10, 200}, {400101, 1, 300}, {400201, 1, 300},
                               {400301, 1, 300},      {200101, 1, 400}, {200201, 1, 400}, {200301, 1, 400},
                               {200401, 1, 400},      {200501, 1, 400}, {200601, 1, 400}};

/// What the trainer wears is sold to who has nothing for its place yet; others find there what their pieces grow with.
Ware forTrainer(const Player& player, const Ware& ware) {
	using Config::Goods;
	const auto& piece = Goods[ware.type];
	auto isLike = [&](const Item& item) {
		return Goods[item.type].fashion && Goods[item.type].subtype == piece.subtype;
	};
	if (!piece.fashion || std::ranges::none_of(player.state<BagState>().items, isLike)) return ware;
	constexpr int satin = 65'002, starButton = 65'003;
	// The ware's price stays, only the goods change: an odd subtype becomes 5 of satin, an even
	// one 3 of starButton.
	return piece.subtype % 2 ? Ware{satin, 5, ware.price} : Ware{starButton, 3, ware.price};
}

struct HonorStall : Stall {
	static constexpr const char* name = "honorShop";
};

Stall& stallOf(Game& game, Player& player) {
	auto& stall = player.state<HonorStall>();
	stall.open(game, arenaWares, places);
	// Written back into the stored offer, because the purchase fits nothing itself and has to find
	// what was shown.
	for (auto& offer : stall.offers) offer.ware = forTrainer(player, fitted(player, offer.ware));
	return stall;
}

} // namespace

void answerHonorShop(Game& game) {
	enum { Failed, Done, TooPoor };
	game.answer(21010, [&](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"ih">(player.honour, priceOfRefresh);
		out.list(stallOf(game, player).offers, [&](const Stall::Offer& offer) {
			const auto& [type, num, price] = offer.ware;
			out.write<"cihhs">(offer.slot, type, num, price, Config::Goods[type].goods_name);
		});
	});
	game.answer(21011, [&](Player& player, MessageReader& in, MessageWriter& out) {
		const int slot = in.read<"c">();
		// As it was shown, whatever the player has got since.
		auto& stall = player.state<HonorStall>();
		const auto ware = stall.find(slot);
		int result = Failed;
		// An empty slot stays Failed and costs nothing. The offer goes only after payment, so a
		// player who is too poor keeps it.
		if (ware) result = pay(player, {.honour = ware->price}) ? Done : TooPoor;
		if (result == Done) {
			stall.remove(slot);
			give(player, ware->type, ware->num);
		}
		out.write<"c">(result);
	});
	game.answer(21012, [&](Player& player, MessageReader&, MessageWriter& out) {
		const bool paid = pay(player, {.honour = priceOfRefresh});
		// The answer holds only the result; the new wares are fitted when 21010 next asks for
		// them.
		if (paid) stallOf(game, player).restock(game, arenaWares, places);
		out.write<"c">(paid ? Done : TooPoor);
	});
}

} // namespace localserver
