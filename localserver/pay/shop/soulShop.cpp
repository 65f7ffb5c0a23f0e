#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/shop/Shop.h"

namespace localserver {

namespace {

constexpr int beastSoul = 1018, refreshesADay = 5;

/// Everything that guardians need, for the souls of others.
struct SoulWare {
	int type, num, souls, golds;
};
constexpr SoulWare soulWares[] = {
    {920'000, 2, 40, 0},  {920'001, 10, 30, 0}, {920'005, 10, 30, 0}, {920'009, 10, 30, 0}, {920'013, 10, 30, 0},
    {920'002, 5, 60, 0},  {920'006, 5, 60, 0},  {920'010, 5, 60, 0},  {920'014, 5, 60, 0},  {930'001, 20, 10, 0},
    {930'002, 10, 20, 0}, {930'003, 5, 30, 0},  {930'004, 3, 0, 80},  {930'005, 1, 0, 120}, {940'001, 10, 25, 0},
    {940'002, 4, 40, 0},  {940'003, 1, 0, 100}};

void refill(Game& game, ShopState& shop) {
	constexpr size_t places = 9;
	std::vector<const SoulWare*> left;
	for (const SoulWare& ware : soulWares) left.push_back(&ware);
	shop.souls.clear();
	while (shop.souls.size() < places) {
		const SoulWare& ware = *game.chance.draw(left);
		shop.souls.push_back({.id = ++shop.lastOffer,
		                      .type = ware.type,
		                      .num = ware.num,
		                      .price = ware.golds > 0 ? ware.golds : ware.souls,
		                      .forDiamonds = ware.golds > 0});
	}
}

} // namespace

void answerSoulShop(Game& game) {
	game.answer(58051, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& shop = shopOf(game, player);
		if (shop.souls.empty()) refill(game, shop);
		out.write<"ihh">(countOf(player, beastSoul), refreshesADay, shop.soulRefreshes);
		out.list(shop.souls, [&](const ShopOffer& offer) {
			out.write<"iiiii">(offer.id, offer.type, offer.num, offer.forDiamonds ? 0 : offer.price,
			                   offer.forDiamonds ? offer.price : 0);
		});
	});
	game.answer(58052, [&](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Done = 1, NoDiamonds = 14, NoOffer = 27, NoSouls = 28 };
		const int id = in.read<"i">();
		auto& shop = shopOf(game, player);
		auto offer = std::ranges::find(shop.souls, id, &ShopOffer::id);
		if (offer == shop.souls.end()) return void(out.write<"c">(NoOffer));
		const bool paid =
		    offer->forDiamonds ? pay(player, {.golds = offer->price}) : take(player, beastSoul, offer->price);
		out.write<"c">(paid ? Done : offer->forDiamonds ? NoDiamonds : NoSouls);
		if (!paid) return;
		give(player, offer->type, offer->num);
		shop.souls.erase(offer);
	});
	game.answer(58053, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& shop = shopOf(game, player);
		const bool good = shop.soulRefreshes < refreshesADay;
		if (good) {
			++shop.soulRefreshes;
			refill(game, shop);
		}
		out.write<"c">(good);
	});
}

} // namespace localserver
