#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

namespace {

/// When the sale began in which a player bought the pack last.
struct FlashSaleState {
	static constexpr const char* name = "flashSale";
	double bought = 0;
	FIELDS(bought);
};

constexpr int flashSale = 46, saleGift = 330'317, salePrice = 388, formerPrice = 1288;

} // namespace

void flashSaleModule(Game& game) {
	addActivity(game, {.type = flashSale, .days = 1});
	auto had = [&game](const Player& player) {
		return player.state<FlashSaleState>().bought == runOf(game, flashSale).start;
	};
	game.answer(30516, [&game, had](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"iciii">(secondsLeft(game, flashSale), had(player), saleGift, salePrice, formerPrice);
	});
	game.answer(30517, [&game, had](Player& player, MessageReader&, MessageWriter& out) {
		const Play result = secondsLeft(game, flashSale) == 0    ? Play::Over
		                    : had(player)                        ? Play::NoMore
		                    : !pay(player, {.golds = salePrice}) ? Play::NoDiamonds
		                                                         : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		player.state<FlashSaleState>().bought = runOf(game, flashSale).start;
		give(player, unpack(player, saleGift, game.chance));
	});
}

} // namespace localserver
