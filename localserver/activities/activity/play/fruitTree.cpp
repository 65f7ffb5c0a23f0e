#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/items/bag/PrizeSteps.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// A player's tree: how far it has grown, the fruits that were harvested, and when the bucket is full again.
struct FruitTreeState {
	static constexpr const char* name = "fruitTree";
	double began = 0;
	int growth = 0;
	std::set<int> harvested;
	double full = 0;
	FIELDS(began, growth, harvested, full);
};

constexpr int fruitTree = 11, watering = 10, fillTime = 3 * oneHour, goldsToFill = 20;

struct Fruit {
	int growth;
	Goods goods;
};
/// A fruit is ripe when the tree has grown so far.
constexpr Fruit fruits[] = {{10, {1000, 50'000}}, {20, {anyCrystal, 10}}, {30, {61003, 2}},  {50, {anyCrystal, 20}},
                            {70, {63001, 40}},    {90, {1001, 50}},       {120, {64001, 8}}, {150, {1022, 6}},
                            {180, {61003, 8}},    {220, {391'019, 1}}};

FruitTreeState& treeOf(Game& game, Player& player) {
	auto& state = player.state<FruitTreeState>();
	if (const double began = runOf(game, fruitTree).start; state.began != began) state = {.began = began};
	return state;
}

int untilFull(Game& game, const FruitTreeState& state) { return game.secondsUntil(state.full); }

bool isOver(Game& game) { return secondsLeft(game, fruitTree) == 0; }

} // namespace

void fruitTreeModule(Game& game) {
	addActivity(game, {.type = fruitTree, .days = 5, .waits = [&game](Player& player) {
		                   const auto& state = treeOf(game, player);
		                   return std::ranges::any_of(fruits, [&](const Fruit& fruit) {
			                   const bool canGrow = untilFull(game, state) == 0;
			                   return !state.harvested.contains(fruit.growth) &&
			                          (canGrow || state.growth >= fruit.growth);
		                   });
	                   }});
	game.answer(30110, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& state = treeOf(game, player);
		out.write<"ihii">(secondsLeft(game, fruitTree), state.growth, untilFull(game, state), goldsToFill);
		out.list(fruits, [&](const Fruit& fruit) {
			out.write<"hic">(fruit.growth, fitted(player, fruit.goods).type,
			                 signOf(state.harvested.contains(fruit.growth), state.growth >= fruit.growth));
		});
	});
	game.answer(30111, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int growth = in.read<"h">();
		auto& state = treeOf(game, player);
		auto fruit = std::ranges::find(fruits, growth, &Fruit::growth);
		const Play result = fruit == std::end(fruits)                ? Play::Failed
		                    : isOver(game)                           ? Play::Over
		                    : state.growth < growth                  ? Play::Unripe
		                    : !state.harvested.insert(growth).second ? Play::HadIt
		                                                             : Play::Done;
		out.write<"c">(result);
		if (result == Play::Done) give(player, {fitted(player, fruit->goods)});
	});
	game.answer(30112, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = treeOf(game, player);
		const Play result = isOver(game)                           ? Play::Over
		                    : untilFull(game, state) == 0          ? Play::BucketFull
		                    : !pay(player, {.golds = goldsToFill}) ? Play::NoDiamonds
		                                                           : Play::Done;
		if (result == Play::Done) state.full = 0;
		out.write<"c">(result);
	});
	game.answer(30113, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = treeOf(game, player);
		const Play result = isOver(game)                                  ? Play::Over
		                    : state.harvested.size() == std::size(fruits) ? Play::AllHarvested
		                    : untilFull(game, state) > 0                  ? Play::BucketEmpty
		                                                                  : Play::Done;
		if (result == Play::Done) {
			state.growth += watering;
			state.full = game.steady() + fillTime;
		}
		out.write<"c">(result);
	});
}

} // namespace localserver
