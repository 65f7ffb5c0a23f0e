/*
 * Lets players open a chest for random goods, once a day for nothing and otherwise for diamonds,
 * singly or ten at a time. The page and the claim both ask the daily counter whether the free
 * opening is left. A claim is checked and paid first, then answered, and only then are the things
 * drawn and given together.
 */
#include "localserver/Daily.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

namespace {

/// How often a player has opened the chest today.
struct AdventureChestState {
	static constexpr const char* name = "adventureChest";
	Daily opened;
	FIELDS(opened);
};

constexpr int adventureChest = 13, chestPrice = 50, tenChestsPrice = 450, many = 10, chestGift = 10'100;
/// What may lie in it. The eggs are rare.
constexpr Goods things[] = {{1022, 2},    {63001, 20}, {391'040, 1}, {391'035, 1}, {391'011, 1},
                            {391'012, 1}, {10'100, 1}, {391'019, 1}, {391'020, 1}, {391'021, 1}};
// Chances in percent, in the order of the things above. They add up to 100, so a new thing needs
// its share taken from others.
constexpr int chestChances[] = {22, 22, 8, 8, 12, 10, 14, 2, 1, 1};

Goods thing(engine::Random& chance) {
	// The chances are taken off the number until it falls below zero. From 50, 22 and 22 leave 6,
	// and the next 8 make it negative, so the third thing is found.
	int number = chance.between(0, 99);
	for (size_t i = 0; i < std::size(things); ++i)
		if ((number -= chestChances[i]) < 0) return things[i];
	return things[0];
}

} // namespace

void adventureChestModule(Game& game) {
	addActivity(game, {.type = adventureChest, .days = 3, .waits = [&game](Player& player) {
		                   return player.state<AdventureChestState>().opened.used(game) == 0;
	                   }});
	game.answer(30140, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const bool free = player.state<AdventureChestState>().opened.used(game) == 0;
		constexpr int once = 1;
		out.write<"iiichii">(secondsLeft(game, adventureChest), free ? 0 : chestPrice, tenChestsPrice, once, many,
		                     chestGift, player.golds);
	});
	game.answer(30141, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		enum { Once = 1, Often };
		const int way = in.read<"c">();
		auto& opened = player.state<AdventureChestState>().opened;
		// Only a single opening can be free. Ten at once are paid in full and leave the free one
		// untouched.
		const bool free = way == Once && opened.used(game) == 0;
		// The payment is tried last, so an unknown way or an ended run costs nothing.
		const Play result = way != Once && way != Often              ? Play::Failed
		                    : secondsLeft(game, adventureChest) == 0 ? Play::Over
		                    : !free && !pay(player, {.golds = way == Once ? chestPrice : tenChestsPrice})
		                        ? Play::NoDiamonds
		                        : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		if (way == Once) opened.use(game);
		std::vector<Goods> found;
		for (int i = way == Once ? 1 : many; i > 0; --i) found.push_back(thing(game.chance));
		give(player, found);
	});
}

} // namespace localserver
