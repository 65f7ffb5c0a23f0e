#include "localserver/Daily.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/activities/activity/play/results.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

struct DiscountTier {
	int units, discount;
};
/// Things that become cheaper as more are bought.
struct Bundle {
	int id;
	Goods goods;
	int price, limit;
	DiscountTier tiers[4];
};
constexpr Bundle bundles[] = {
    {1, {61003, 10}, 200, 5, {{50, 90}, {150, 80}, {400, 65}, {800, 50}}},
    {2, {anyCrystal, 60}, 300, 5, {{40, 90}, {120, 80}, {300, 70}, {600, 50}}},
    {3, {64001, 30}, 400, 3, {{30, 95}, {90, 85}, {200, 70}, {500, 55}}},
    {4, {391'020, 1}, 1200, 1, {{10, 95}, {30, 85}, {80, 75}, {200, 60}}},
    {5, {1022, 30}, 600, 3, {{30, 90}, {100, 80}, {250, 65}, {500, 50}}},
    {6, {63001, 300}, 500, 3, {{30, 90}, {100, 80}, {250, 65}, {500, 50}}},
};

/// How much of each was bought since the activity began: by one player today, and by all.
struct GroupBuyState {
	static constexpr const char* name = "groupBuy";
	std::map<int, Daily> bought;
	double began = 0;
	std::map<int, int> units;
	/// What a player has paid for each, to give back what it costs less in the end.
	std::vector<std::pair<int, int>> paid;
	FIELDS(bought, began, units, paid);
};

constexpr int groupBuy = 34;

/// How much was bought of something in a run so far.
int unitsIn(Game& game, const Round& run, const Bundle& bundle) {
	auto& state = game.state<GroupBuyState>();
	if (std::exchange(state.began, run.start) != run.start) state.units.clear();
	// Other servers buy too, until it is over.
	const double days = std::clamp((std::min(game.now(), run.end) - run.start) / oneDay, 0.0, 7.0);
	return state.units[bundle.id] + bundle.tiers[0].units + static_cast<int>(days * bundle.tiers[3].units / 5);
}
int unitsOf(Game& game, const Bundle& bundle) { return unitsIn(game, runOf(game, groupBuy), bundle); }

int discountOf(const Bundle& bundle, int units) {
	int discount = 100;
	for (const DiscountTier& tier : bundle.tiers)
		if (units >= tier.units) discount = tier.discount;
	return discount;
}

int priceOf(const Bundle& bundle, int units) { return bundle.price * discountOf(bundle, units) / 100; }

/// A run is over: whoever bought early gets back what the price has fallen since.
void refund(Game& game, Player& player, const Round& run) {
	int64_t golds = 0;
	for (auto [id, price] : std::exchange(player.state<GroupBuyState>().paid, {}))
		for (const Bundle& bundle : bundles)
			if (bundle.id == id) golds += std::max(0, price - priceOf(bundle, unitsIn(game, run, bundle)));
	if (golds > 0) sendMail(game, player, {.text = "团购结束啦，你买得早，差价在这里。", .money = {.golds = golds}});
}

} // namespace

void groupBuyModule(Game& game) {
	addActivity(game, {.type = groupBuy, .days = 3});
	whenOver(game, groupBuy, [&game](const Round& run) {
		for (Player& player : game.records.players) refund(game, player, run);
	});
	game.answer(30501, [&game](Player& player, MessageReader&, MessageWriter& out) {
		auto& bought = player.state<GroupBuyState>().bought;
		out.write<"i">(secondsLeft(game, groupBuy));
		out.list(bundles, [&](const Bundle& each) {
			const int units = unitsOf(game, each);
			out.write<"iiihicc">(each.id, fitted(player, each.goods).type, each.goods.num, priceOf(each, units), units,
			                     discountOf(each, units), bought[each.id].left(game, each.limit));
			out.list(each.tiers, [&](const DiscountTier& tier) { out.write<"hc">(tier.units, tier.discount); });
		});
	});
	game.answer(30502, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int openLevel = 30, tooLow = 32;
		const int id = in.read<"i">();
		auto& bought = player.state<GroupBuyState>().bought;
		auto found = std::ranges::find(bundles, id, &Bundle::id);
		const Play result = found == std::end(bundles)                 ? Play::Failed
		                    : secondsLeft(game, groupBuy) == 0         ? Play::Over
		                    : player.level < openLevel                 ? static_cast<Play>(tooLow)
		                    : bought[id].left(game, found->limit) == 0 ? Play::NoMore
		                    : !pay(player, {.golds = priceOf(*found, unitsOf(game, *found))}) ? Play::NoDiamonds
		                                                                                      : Play::Done;
		out.write<"c">(result);
		if (result != Play::Done) return;
		bought[id].use(game);
		player.state<GroupBuyState>().paid.push_back({id, priceOf(*found, unitsOf(game, *found))});
		++game.state<GroupBuyState>().units[id];
		give(player, {fitted(player, found->goods)});
	});
}

} // namespace localserver
