/*
 * Serves the platforms below a player's fighting pets: it lists them, activates them and raises
 * their level, star and strength. The three ways to grow differ only in a row of the tracks table,
 * which holds the field, its limit, its price function and its error codes, so that one pair of
 * handlers serves them all. A question shows the price and the gain; the message numbered one
 * higher goes through grow, which checks everything before it takes anything. Activation has its
 * own path, because diamonds can stand in for missing items there.
 */
#include "config/Elves.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/stage/Stages.h"

#include <set>

namespace localserver {

using Config::Elves;

namespace {

/// The codes that the client has texts for.
enum class StageResult {
	Failed = 0,
	Done = 1,
	AlreadyActive = 2,
	NoDiamonds = 4,
	HighestLevel = 5,
	NoCoinsForLevel = 6,
	NoGoodsForLevel = 7,
	NotActiveYet = 8,
	HighestStar = 9,
	NotActive = 10,
	NoCoinsForStar = 11,
	NoGoodsForStar = 12,
	Strongest = 13,
	NoCoinsForStrength = 14,
	NoGoodsForStrength = 15,
	WrongPetCount = 16,
	WrongPetStars = 17,
	AboveTrainer = 18,
	NoCoinsToActivate = 19,
};

/// What a step takes: coins, items, and so many pets with so many stars.
struct Price {
	// The defaults mean that nothing is taken, which is also what a question shows at the highest
	// step.
	int coins = 0;
	std::vector<Goods> goods;
	int stars = 0, pets = 0;
};

constexpr int brick = 10401, footing = 10402, beam = 10403, column = 10404;

// An idle day brings some 140 bricks, 90 footings, 40 beams and 14 columns. Six platforms are at level 100 within two
// weeks; the last stars take months.
const Price activation{.coins = 20'000, .goods = {{brick, 10}}};

// The price of leaving this level: from 79 it is 4,450 coins and 2 bricks. From 200 on footings
// replace bricks, beginning with 2.
Price levelPrice(int level) {
	constexpr int bricksUntil = 200;
	return {.coins = 500 + 50 * level,
	        .goods = {level < bricksUntil ? Goods{brick, 1 + level / 40} : Goods{footing, level / 100}}};
}

// Counts from the star already reached: the step from 4 to 5 takes 150,000 coins, 75 beams and the
// first 10 columns.
Price starPrice(int star) {
	Price price{.coins = 30'000 * (star + 1), .goods = {{beam, 5 * (star + 1) * (star + 2) / 2}}};
	constexpr int highStar = 4;
	if (star >= highStar) price.goods.push_back({column, 10 * (star - highStar + 1)});
	return price;
}

// The number of pets goes round from 1 to 3 while their stars rise every fourth step: at strength
// 7 it takes 2 pets with 3 stars.
Price strengthPrice(int strength) {
	return {.coins = 20'000 * (strength + 1),
	        .goods = {{footing, 5 * (strength + 1)}},
	        .stars = 2 + strength / 4,
	        .pets = 1 + strength % 3};
}

/// A way for platforms to grow.
struct Track {
	/// Asks for the next step; the message behind it makes the step.
	int question;
	// Points to the field that this track raises, so that the handlers can read and change it
	// without knowing which one it is.
	int Platform::*reached;
	int highest;
	Price (*price)(int reached);
	/// Results of its own.
	StageResult full, noCoins, noGoods;
};
constexpr Track tracks[] = {{61220, &Platform::level, Platform::highestLevel, levelPrice, StageResult::HighestLevel,
                             StageResult::NoCoinsForLevel, StageResult::NoGoodsForLevel},
                            {61230, &Platform::star, Platform::highestStar, starPrice, StageResult::HighestStar,
                             StageResult::NoCoinsForStar, StageResult::NoGoodsForStar},
                            {61240, &Platform::strength, Platform::highestStrength, strengthPrice,
                             StageResult::Strongest, StageResult::NoCoinsForStrength, StageResult::NoGoodsForStrength}};

/// The platform of this number, or nothing where nobody fights.
Platform* find(Player& player, int point) {
	auto& platforms = player.state<StageState>().platforms;
	// Only as many platforms are open as pets fight, so a platform that was raised earlier is out
	// of reach while the team is smaller.
	size_t count = std::min(fightingPets(player).size(), platforms.size());
	return point >= 1 && std::cmp_less_equal(point, count) ? &platforms[static_cast<size_t>(point - 1)] : nullptr;
}

/// Attack, defence and life, in the order in which clients show them.
std::vector<std::pair<int, int>> bonusOf(const Platform& platform) {
	constexpr int attack = 7, defence = 8, life = 5;
	auto bonus = platform.bonus();
	return {{attack, bonus.att}, {defence, bonus.def}, {life, bonus.hp_lim}};
}

void writeGoods(Player& player, MessageWriter& out, const Price& price) {
	out.list(price.goods, [&](const Goods& each) {
		out.write<"iii">(each.type, each.num, static_cast<int>(countOf(player, each.type)));
	});
}

/// Whether a step can take these pets: they all rest, and nobody holds on to them.
StageResult checkPets(Player& player, const std::vector<engine::Key>& keys, const Price& price) {
	using enum StageResult;
	// Collects the distinct keys. A pet named twice makes the set smaller than the list, which is
	// refused below, so one pet can't pay for two.
	std::set<engine::Key> free;
	for (const auto& key : keys) {
		const Pet* pet = player.state<PetState>().find(key);
		if (!pet || pet->locked || pet->position != 0 || pet->troop != 0 || pet->evolution != 0) return WrongPetCount;
		if (pet->star != price.stars) return WrongPetStars;
		free.insert(key);
	}
	return std::ssize(keys) == price.pets && free.size() == keys.size() ? Done : WrongPetCount;
}

// Raises one field by one step. The pets are checked before the payment and taken after it, so a
// refusal for either reason leaves the pets, and the platform, as they were.
StageResult grow(Player& player, Platform* platform, const Track& track, const std::vector<engine::Key>& pets) {
	using enum StageResult;
	if (!platform || platform->level == 0) return NotActive;
	int& reached = platform->*track.reached;
	if (reached >= track.highest) return track.full;
	// Only levels are bound to the player's level; stars and strength have just their own limit.
	if (track.reached == &Platform::level && reached >= player.level) return AboveTrainer;
	Price price = track.price(reached);
	// Levels and stars ask for no pets, so for them this passes only with an empty list.
	if (StageResult result = checkPets(player, pets, price); result != Done) return result;
	if (auto lack = pay(player, price.goods, {.coins = price.coins}); lack != Lack::Nothing)
		return lack == Lack::Goods ? track.noGoods : track.noCoins;
	takePets(player, pets);
	++reached;
	return Done;
}

/// What is missing can be paid with diamonds.
StageResult activate(Player& player, int number) {
	using enum StageResult;
	constexpr int diamonds = 100;
	Platform* platform = find(player, number);
	if (!platform || !player.mayOpen("stage")) return Failed;
	if (platform->level > 0) return AlreadyActive;
	// Splits the items into what the player owns and what is missing. With 7 of 10 bricks, 7 are
	// taken and the other 3 cost 300 diamonds.
	std::vector<Goods> there;
	int missing = 0;
	for (const auto& each : activation.goods) {
		int own = static_cast<int>(std::min<int64_t>(each.num, countOf(player, each.type)));
		there.push_back({each.type, own});
		missing += each.num - own;
	}
	// Coins are checked on their own first, so that a payment failing below can be put down to
	// diamonds.
	if (player.coins < static_cast<uint32_t>(activation.coins)) return NoCoinsToActivate;
	if (!pay(player, {.golds = diamonds * missing, .coins = activation.coins})) return NoDiamonds;
	for (const auto& each : there) take(player, each.type, each.num);
	platform->level = 1;
	return Done;
}

void answerTrack(Game& game, const Track& track) {
	using enum StageResult;
	bool takesPets = track.reached == &Platform::strength;
	game.answer(track.question, [&track, takesPets](Player& player, MessageReader& in, MessageWriter& out) {
		const auto* platform = find(player, in.read<"h">());
		if (!platform || platform->level == 0) return out.write<"c">(NotActiveYet), void();
		int reached = platform->*track.reached;
		Price price;
		// Works on a copy, so asking changes nothing. At the highest step the copy stays equal,
		// and the answer shows the same values before and after.
		Platform next = *platform;
		if (reached < track.highest) {
			price = track.price(reached);
			++(next.*track.reached);
		}
		out.write<"cii">(Done, reached, price.coins);
		if (takesPets) out.write<"cih">(price.stars, price.pets, Platform::strengthPercent);
		writeGoods(player, out, price);
		auto before = bonusOf(*platform), after = bonusOf(next);
		std::vector<std::tuple<int, int, int>> changes;
		for (size_t i = 0; i < before.size(); ++i)
			changes.push_back({before[i].first, before[i].second, after[i].second});
		out.list<"cii">(changes);
	});
	game.answer(track.question + 1, [&track, takesPets](Player& player, MessageReader& in, MessageWriter& out) {
		auto* platform = find(player, in.read<"h">());
		std::vector<engine::Key> pets;
		// The list of pets is in the message only for strength; reading it for another track would
		// expect data that isn't part of that request.
		if (takesPets) pets = in.list<"k">();
		out.write<"c">(grow(player, platform, track, pets));
	});
}

} // namespace

void stageModule(Game& game) {
	using enum StageResult;
	game.answer(61200, [](Player& player, MessageReader&, MessageWriter& out) {
		int point = 0;
		out.list(fightingPets(player), [&](const Pet* pet) {
			auto platform = platformOf(player, *pet);
			out.write<"hcchhhh">(++point, Elves[pet->type].fate_type, platform.level > 0, platform.level, platform.star,
			                     platform.strength, Platform::strengthPercent * platform.strength);
			out.list<"ci">(bonusOf(platform));
		});
	});
	game.answer(61210, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto* platform = find(player, in.read<"h">());
		StageResult result = !platform ? Failed : platform->level > 0 ? AlreadyActive : Done;
		out.write<"ci">(result, activation.coins);
		writeGoods(player, out, activation);
		// Shows what a fresh platform would give, whatever the state of the one asked about.
		out.list<"ci">(bonusOf({.level = 1}));
	});
	game.order<"h">(61211, activate);
	// The handlers keep references to these rows, which works because the table lives as long as
	// the program.
	for (const auto& track : tracks) answerTrack(game, track);
}

} // namespace localserver
