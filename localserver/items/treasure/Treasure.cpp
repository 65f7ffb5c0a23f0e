/*
 * Grows a player's treasure by experience and turns its stars into property values. 37000 reports
 * its state, 37001 feeds items to it through devour, and 37002 makes tries through cultivate. Both
 * ways end in TreasureState::grow, which changes experience into stars. amountOf derives the
 * property values from the stars alone, for the report, for the gains sent after growth and for
 * treasureBonus, so no property value is stored.
 */
#include "localserver/items/treasure/Treasure.h"

#include "config/Feature.h"
#include "localserver/Game.h"
#include "localserver/attributes.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/usefulOf.h"

namespace localserver {

namespace {

constexpr int treasureStone = 64001, diamondsForTry = 20;

enum class TreasureResult { Failed = 0, Success = 1, Complete = 2, TooFew = 3, NoFood = 4, NoDiamonds = 5 };

/// A property that the treasure raises, by its number, and its share of what a star is worth.
struct Raised {
	int property;
	double share;
};
constexpr Raised raised[] = {{5, 7.5}, {7, 1}, {8, 0.67}, {9, 0.67}, {13, 0.67}, {14, 0.67}};

// Grows faster than the stars do. Ten stars give 100 + 220 = 320, which a share of 0.67 turns into
// 214.4 and the cast into 214.
int amountOf(const Raised& one, int stars) {
	return static_cast<int>(one.share * (10.0 * stars + 2.2 * stars * stars));
}

/// What six properties have gained since there were so many stars.
void writeGains(MessageWriter& out, int before, int now) {
	// Stays empty when no star was won, as experience alone raises no property.
	std::vector<std::pair<int, int>> gains;
	for (const auto& one : raised)
		if (now > before) gains.emplace_back(one.property, amountOf(one, now) - amountOf(one, before));
	out.list<"ci">(gains);
}

/// One try: how many times the usual experience it brings.
int luckOf(engine::Random& chance) {
	// The first numbers are running totals: 1 brings ten times the experience, 2 to 4 five times,
	// 5 to 10 three times, 11 to 25 twice, and the rest falls through to once. The entries must
	// stay in rising order.
	constexpr std::pair<int, int> luck[] = {{1, 10}, {4, 5}, {10, 3}, {25, 2}};
	int drawn = chance.between(1, 100);
	for (auto [share, multiple] : luck)
		if (drawn <= share) return multiple;
	return 1;
}

struct Try {
	int multiple, exp;
};

/// Has the treasure grow by so many tries, fewer when it is complete before. They are paid whole or not at all.
TreasureResult cultivate(Game& game, Player& player, int times, std::vector<Try>& tries) {
	using enum TreasureResult;
	auto& own = player.state<TreasureState>();
	if (!player.mayOpen("treasure") || (times != 1 && times != 10)) return Failed;
	if (own.complete()) return Complete;
	// Growth happens on a copy, because the price depends on how many tries fit in before the
	// treasure is complete. A failed payment then leaves the real one as it was.
	TreasureState grown = own;
	for (int i = 0; i < times && !grown.complete(); ++i) {
		constexpr int usual = 100;
		int multiple = luckOf(game.chance);
		tries.push_back({multiple, usual * multiple});
		grown.grow(usual * multiple);
	}
	// Ten tries that complete the treasure after the fourth cost four.
	int price = static_cast<int>(std::ssize(tries));
	// A free try is for single tries only; its day is noted in the copy and takes effect with it
	// below.
	if (times == 1 && own.freeDay != game.today()) {
		grown.freeDay = game.today();
	} else {
		// Stones go first and diamonds fill the gap: ten tries with 7 stones cost 3 * 20 = 60
		// diamonds. Diamonds are paid before the stones are taken, since that step can fail and
		// the stones are already counted.
		int stones = static_cast<int>(std::min<int64_t>(price, countOf(player, treasureStone)));
		if (price > stones && !pay(player, {.golds = int64_t{diamondsForTry} * (price - stones)})) {
			tries.clear();
			return NoDiamonds;
		}
		if (stones > 0) take(player, treasureStone, stones);
	}
	own = grown;
	did(game, player, Deed::RaiseTreasure, static_cast<int>(tries.size()));
	return Success;
}

/// Feeds items of the bag to the treasure.
TreasureResult devour(const Game& game, Player& player, const std::vector<std::tuple<engine::Key, int>>& food,
                      int& exp) {
	using enum TreasureResult;
	auto& own = player.state<TreasureState>();
	if (!player.mayOpen("treasure") || food.empty()) return Failed;
	if (own.complete()) return Complete;
	// Sums for each key what was sent, so that a stack named twice can't be used beyond its size:
	// 3 and 3 from a stack of 5 fail. What is really eaten is kept apart, as it can be less.
	std::map<engine::Key, int64_t> offered;
	std::map<engine::Key, int> eaten;
	int64_t gained = 0;
	for (auto [key, count] : food) {
		const Item* item = findItem(player, key);
		if (!item || item->place != Place::Bag || count < 1) return TooFew;
		if ((offered[key] += count) > item->num) return TooFew;
		int worth = Config::Goods[item->type].fabao_exp;
		if (worth <= 0 || item->gear.holdsRune()) return NoFood;
		// The experience of earlier entries is subtracted first, so that each entry is measured
		// against what is still missing.
		const int useful = usefulOf(count, worth, own.missing() - gained);
		eaten[key] += useful;
		gained += int64_t{worth} * useful;
	}
	// Nothing is taken before the whole list has passed, so a refusal in the loop costs no items.
	for (auto [key, count] : eaten) takeFrom(player, key, count);
	// Only the number shown to the client is capped; the treasure grows by the full sum.
	exp = static_cast<int>(std::min<int64_t>(gained, std::numeric_limits<int>::max()));
	own.grow(gained);
	did(game, player, Deed::RaiseTreasure);
	return Success;
}

} // namespace

int64_t TreasureState::missing() const {
	// Starts below zero, as the experience at hand already counts towards the next star. With 119
	// stars and 153 experience, 46153 - 153 = 46000 are missing.
	int64_t sum = -exp;
	for (TreasureState each = *this; !each.complete(); ++each.stars) sum += each.need();
	return sum;
}

// One gain can bring several stars. From 0 stars with 50 experience, 200 more make 250; the stars
// take 100 and 133, and 17 remain towards the third. What is left over at the last star is
// dropped.
void TreasureState::grow(int64_t gained) {
	gained += exp;
	while (!complete() && gained >= need()) {
		gained -= need();
		++stars;
	}
	exp = complete() ? 0 : static_cast<int>(gained);
}

void TreasureState::begin(Player& player) {
	constexpr int levelsForStar = 5;
	// Only invented players start with stars: one for every five levels above that of the feature,
	// so 23 levels above give 4.
	if (player.invented) stars = std::clamp((player.level - Config::levelOf("treasure")) / levelsForStar, 0, mostStars);
}

int treasureLevel(const Player& player) {
	return player.mayOpen("treasure") ? player.state<TreasureState>().level() : 0;
}

Config::GoodsAttributes treasureBonus(const Player& player) {
	Config::GoodsAttributes bonus;
	for (const auto& one : raised) valueOf(bonus, one.property) = amountOf(one, player.state<TreasureState>().stars);
	return bonus;
}

void treasureModule(Game& game) {
	game.answer(37000, [&game](Player& player, MessageReader&, MessageWriter& out) {
		const auto& own = player.state<TreasureState>();
		out.write<"c">(treasureLevel(player)).list(raised, [&](const Raised& one) {
			int now = amountOf(one, own.stars), next = own.complete() ? now : amountOf(one, own.stars + 1);
			out.write<"cii">(one.property, now, next - now);
		});
		constexpr int usualLuck = 10;
		// Stars within the current level: 37 show as 7. A complete treasure has 120, which would
		// show as 0 instead of a full ten.
		int stars = own.complete() ? TreasureState::starsOfLevel : own.stars % TreasureState::starsOfLevel;
		bool free = !own.complete() && own.freeDay != game.today();
		out.write<"iiihcc">(own.exp, own.need(), diamondsForTry, usualLuck, free, stars);
	});
	game.answer(37001, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		// The stars have to be noted before devour changes them, or the gains would come out
		// empty.
		int exp = 0, before = player.state<TreasureState>().stars;
		const TreasureResult result = devour(game, player, in.list<"ki">(), exp);
		out.write<"ci">(result, exp);
		writeGains(out, before, player.state<TreasureState>().stars);
	});
	game.answer(37002, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		int times = in.read<"c">(), before = player.state<TreasureState>().stars;
		std::vector<Try> tries;
		const TreasureResult result = cultivate(game, player, times, tries);
		out.write<"c">(result).list(tries, [&](const Try& one) { out.write<"ci">(one.multiple, one.exp); });
		writeGains(out, before, player.state<TreasureState>().stars);
	});
}

} // namespace localserver
