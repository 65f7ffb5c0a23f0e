/*
 * Sells an investment fund once to each player and pays it back in prizes for the player's level,
 * next to prizes that depend on how many have bought it. The purchase sets the flag that
 * levelIsReady asks for, while the crowd prizes are open to those who did not buy. What was taken
 * is kept in FundState, and the pages, the hint that something waits and the claims all judge by
 * the same two helpers.
 */
#include "core/Edition.h"
#include "engine/base/Singletons.h"
#include "localserver/activities/activity/Ladder.h"
#include "localserver/items/bag/Bag.h"

namespace localserver {

namespace {

constexpr int fund = 10;

/// What a player has of the investment fund, which is bought once and pays for ever.
struct FundState {
	static constexpr const char* name = "investment";
	bool bought = false;
	/// The levels, and the numbers of buyers, whose prizes were taken.
	std::set<int> levels, crowds;
	FIELDS(bought, levels, crowds);
};

// The bound is a level in one table and a number of buyers in the other. It is also the key under
// which a taken prize is remembered, so changing it would open that prize again to those who had
// it.
struct Tier {
	int at, golds;
};
/// Together they pay what the client names as the total.
constexpr Tier byLevel[] = {{20, 300},   {40, 500},   {60, 788},   {80, 900},
                            {100, 1200}, {130, 1500}, {160, 1700}, {200, 2000}};
constexpr Tier byCrowd[] = {{10, 50}, {20, 80}, {30, 100}, {40, 150}, {60, 200}};

/// The fund costs and pays ten times the diamonds where a yuan buys ten times as many.
int special() { return engine::the<mirevale::Edition>().MIREVALE_IS_SPECIAL == 30 ? 10 : 1; }

// The factor raises only the diamonds. For 788 and a factor of 10 there are 7880 diamonds, but
// still 788 / 100 + 1 = 8 charms.
std::vector<Goods> prizeOf(const Tier& tier, int factor = 1) {
	constexpr int diamonds = 1001, charm = 61'003;
	return {{diamonds, tier.golds * factor}, {charm, tier.golds / 100 + 1}};
}
void write(MessageWriter& out, const std::vector<Goods>& prize) {
	out.list(prize, [&](const Goods& each) { out.write<"ii">(each.type, each.num); });
}

/// Invented players with some VIP have bought the fund as they grew up.
int buyers(Game& game) {
	constexpr int leastVip = 2;
	// Everyone is counted anew on each call. Invented players never go through the purchase, so
	// their VIP level stands in for the flag.
	return static_cast<int>(std::ranges::count_if(game.people.all(), [](Player* player) {
		return player->invented ? player->vip >= leastVip : player->state<FundState>().bought;
	}));
}

// Nothing is lost by buying late: a player of level 65 can take the prizes for 20, 40 and 60 right
// after the purchase.
bool levelIsReady(const Player& player, const Tier& tier) {
	const auto& state = player.state<FundState>();
	return state.bought && player.level >= tier.at && !state.levels.contains(tier.at);
}

// Gives 2 for taken, 1 for ready and 0 for too few buyers, the last two from the comparison turned
// into a number.
int crowdSign(Game& game, const Player& player, const Tier& tier) {
	return player.state<FundState>().crowds.contains(tier.at) ? 2 : buyers(game) >= tier.at;
}

} // namespace

void addFund(Game& game) {
	addActivity(game,
	            {.type = fund,
	             .days = 5,
	             .waits =
	                 [&game](Player& player) {
		                 return std::ranges::any_of(byLevel, [&](auto& tier) { return levelIsReady(player, tier); }) ||
		                        std::ranges::any_of(byCrowd,
		                                            [&](auto& tier) { return crowdSign(game, player, tier) == 1; });
	                 },
	             .keeps =
	                 [](Player& player) {
		                 // True for a buyer until all eight level prizes are taken. Crowd prizes
		                 // that are still open play no part.
		                 const auto& state = player.state<FundState>();
		                 return state.bought && state.levels.size() < std::size(byLevel);
	                 }});
	static constexpr int normal = 1;
	game.answer(30412, [](Player& player, MessageReader&, MessageWriter& out) {
		std::vector<std::pair<int, int>> ready;
		for (const Tier& tier : byLevel)
			if (levelIsReady(player, tier)) ready.push_back({normal, tier.at});
		constexpr int other = 0;
		out.write<"cc">(player.state<FundState>().bought, other).list<"ch">(ready);
	});
	game.answer(30413, [&game](Player& player, MessageReader&, MessageWriter& out) {
		out.write<"i">(buyers(game)).list(byCrowd, [&](const Tier& tier) {
			out.write<"i">(tier.at);
			// Crowd prizes are not multiplied, here or in the claim 30414. Both must stay alike,
			// or the page would promise something else than is given.
			write(out, prizeOf(tier));
			out.write<"c">(crowdSign(game, player, tier));
		});
	});
	game.answer(30410, [](Player&, MessageReader&, MessageWriter& out) {
		out.list(byLevel, [&](const Tier& tier) {
			out.write<"ch">(normal, tier.at);
			// The same factor is used in the claim 30411, so that the prize shown is the prize
			// paid.
			write(out, prizeOf(tier, special()));
		});
	});
	game.answer(30409, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int price = 888, leastVip = 2;
		enum { Failed, Done, NoDiamonds, Over = 7, LowVip = 35 };
		const int kind = in.read<"c">();
		auto& state = player.state<FundState>();
		// The order matters: pay takes the diamonds and so comes last, after each other reason to
		// refuse. The price is 888, or 8880 where special() is 10.
		const int result = kind != normal || state.bought               ? Failed
		                   : !runOf(game, fund)                         ? Over
		                   : player.vip < leastVip                      ? LowVip
		                   : !pay(player, {.golds = price * special()}) ? NoDiamonds
		                                                                : Done;
		if (result == Done) state.bought = true;
		out.write<"c">(result);
	});
	game.answer(30411, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [kind, level] = in.read<"ch">();
		// A level that is not in the table gives the end, which is tested below before the tier is
		// read.
		auto tier = std::ranges::find(byLevel, level, &Tier::at);
		const bool good = kind == normal && tier != std::end(byLevel) && levelIsReady(player, *tier);
		out.write<"c">(good);
		if (!good) return;
		player.state<FundState>().levels.insert(level);
		give(player, prizeOf(*tier, special()));
	});
	game.answer(30414, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		const int index = in.read<"c">();
		// The client counts from 1. The range is tested first, so that the table is not read
		// outside its five entries.
		const bool good =
		    index >= 1 && index <= std::ssize(byCrowd) && crowdSign(game, player, byCrowd[index - 1]) == 1;
		out.write<"c">(good);
		if (!good) return;
		player.state<FundState>().crowds.insert(byCrowd[index - 1].at);
		give(player, prizeOf(byCrowd[index - 1]));
	});
}

} // namespace localserver
