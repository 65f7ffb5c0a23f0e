/*
 * Lets guardians grow in three ways: food for levels, chips for stars and stones for stages.
 * Requests for food and stones pass through readPortions, which checks what the client wants to
 * spend; trim then cuts that to what is still useful, and only after this is anything taken.
 * Previews do the same sums on a copy of the guardian and leave the player unchanged. investedIn
 * runs the prices backwards to tell what a guardian has cost, so it has to follow each change to
 * them.
 */
#include "localserver/pets/guardian/growth.h"

#include "config/Guardian.h"
#include "localserver/Game.h"
#include "localserver/items/bag/usefulOf.h"
#include "localserver/pets/guardian/results.h"
#include "localserver/pets/pet/Pets.h"
#include "modules/pets/guardian/kamiCover.h"

namespace localserver {

namespace {

constexpr int mostLevel = 300, mostStars = 7, mostStage = 20;
// food and stone are one below their first types: food is 930,001 to 930,005, the last being the
// feast, and stones are 940,001 to 940,003.
constexpr int food = 930'000, foodKinds = 5, feast = food + foodKinds, stone = 940'000, stoneKinds = 3;

// No guardian is fed beyond its trainer's level.
int levelLimitOf(const Player& player) { return std::min(player.level, mostLevel); }

/// So many of a type, told by one of its stacks.
struct Portion {
	// The count is for the whole type, across stacks; item only names the stack that the client
	// pointed at.
	int item = 0, type = 0, count = 0;
};
using Portions = std::vector<Portion>;

/// What a client wants to spend of the types behind the first, and whether it can.
GuardianResult readPortions(const Player& player, MessageReader& in, int first, int kinds, Portions& portions) {
	using enum GuardianResult;
	const auto& items = player.state<BagState>().items;
	// The loop goes on after a bad entry, and the last problem is the one reported. Good entries
	// are still collected, so callers must not use portions unless the result is Done.
	auto result = Done;
	// The server and the platform are the guardian's.
	for (auto [number, server, platform, count] : in.list<"ihhi">()) {
		// A type may come only once, because has() is asked about each entry alone: with 30 in the
		// bag, two entries of 20 would each pass.
		auto item = std::ranges::find(items, itemNumbered(player, number), &Item::key);
		if (item == items.end() || item->place != Place::Bag)
			result = NoSuchItem;
		else if (item->type <= first || item->type > first + kinds)
			result = WrongKind;
		else if (std::ranges::find(portions, item->type, &Portion::type) != portions.end())
			result = Twice;
		else if (count < 1 || !has(player, item->type, count))
			result = TooFewItems;
		else
			portions.push_back({number, item->type, count});
	}
	return result;
}

/// Leaves out whatever is more than the missing experience, and returns what the rest gives.
int64_t trim(Portions& portions, int64_t missing) {
	int64_t sum = 0;
	for (auto& portion : portions) {
		// An effect below one counts as one, so that every piece gives something.
		const int64_t each = std::max(1, Config::Goods[portion.type].effect);
		// Earlier portions are used first, and later ones only fill what is still missing.
		portion.count = usefulOf(portion.count, each, missing - sum);
		sum += portion.count * each;
	}
	// An empty list afterwards tells the callers that nothing was of use.
	std::erase_if(portions, [](const Portion& portion) { return portion.count == 0; });
	return sum;
}

void spend(Player& player, const Portions& portions) {
	// Takes by type, not from the stack that the client named.
	for (const auto& portion : portions) take(player, portion.type, portion.count);
}

// ---- Food ----

/// What a guardian is to eat, and how it would be then.
struct GuardianMeal {
	GuardianMeal(const Player& player, const Guardian& guardian, Portions portions)
	    : eaten(std::move(portions))
	    , after(guardian) {
		// Experience from here to the limit. A guardian of level 1 without experience, whose
		// trainer has level 3, lacks 220 + 240 = 460.
		int64_t missing = -int64_t{guardian.exp};
		for (int level = guardian.level; level < levelLimitOf(player); ++level) missing += expFor(level);
		gained = trim(eaten, missing);
		int64_t all = guardian.exp + gained;
		// With 300 gained, that guardian reaches level 2 and keeps 80. The limit has to be tested
		// too: expFor is 0 at the highest level, and the loop would never end there.
		for (; after.level < levelLimitOf(player) && all >= expFor(after.level); ++after.level)
			all -= expFor(after.level);
		// The last of a level waits until the next one is allowed.
		after.exp = static_cast<int>(std::min<int64_t>(all, std::max(0, expFor(after.level) - 1)));
	}

	/// Who cooks wants something too.
	int64_t coins() const { return gained / 10; }

	Portions eaten;
	Guardian after;
	int64_t gained = 0;
};

/// The plainest food that is enough for some levels more. A feast is kept for the higher stars.
Portions chooseFood(const Player& player, const Guardian& guardian) {
	constexpr int levelsAtOnce = 10;
	Portions portions;
	// Stops before the feast. Types are listed upwards, and trim uses them in this order.
	for (int type = food + 1; type < feast; ++type) {
		const auto& items = player.state<BagState>().items;
		auto stack = std::ranges::find_if(
		    items, [=](const Item& item) { return item.type == type && item.place == Place::Bag; });
		if (stack != items.end()) portions.push_back({stack->key.id, type, shown(countOf(player, type))});
	}
	int64_t missing = -int64_t{guardian.exp};
	// Ten levels more, or fewer when the trainer's level or the highest one comes first.
	int aim = std::min(guardian.level + levelsAtOnce, levelLimitOf(player));
	for (int level = guardian.level; level < aim; ++level) missing += expFor(level);
	trim(portions, missing);
	return portions;
}

GuardianResult feed(Player& player, Guardian& guardian, Portions portions) {
	using enum GuardianResult;
	if (guardian.level >= mostLevel) return HighestLevel;
	// Below this limit some experience is always missing, which GuardianMeal relies on.
	if (guardian.level >= player.level) return AboveTrainer;
	GuardianMeal meal(player, guardian, std::move(portions));
	// Tested before paying, so that a meal without effect costs no coins.
	if (meal.eaten.empty()) return Failed;
	// Coins are what can still be lacking, since readPortions has checked the food. They go first,
	// so that a refusal leaves the food in the bag.
	if (!pay(player, {.coins = meal.coins()})) return NoCoins;
	spend(player, meal.eaten);
	guardian = meal.after;
	return Done;
}

/// Answers what a meal would bring. Without food it tells of the next level.
void answerMealPreview(Player& player, MessageReader& in, MessageWriter& out) {
	using enum GuardianResult;
	auto [key, oneKey] = in.read<"kc">();
	Portions portions;
	auto result = readPortions(player, in, food, foodKinds, portions);
	const auto* found = player.state<GuardianState>().find(key);
	// A copy, so the preview can't change the real guardian. With an unknown key the answer still
	// carries a whole guardian, of the first type in the table, beside the error.
	const Guardian guardian = found ? *found : Guardian{.key = key, .type = Config::Guardian.begin()->id};
	if (!found)
		result = NoGuardian;
	else if (guardian.level >= mostLevel)
		result = HighestLevel;
	else if (guardian.level >= player.level && (oneKey != 0 || !portions.empty()))
		result = AboveTrainer;
	// readPortions may have left good entries beside a bad one; they must not count in the
	// preview.
	if (result != Done) portions.clear();
	if (result == Done && oneKey != 0) portions = chooseFood(player, guardian);
	GuardianMeal meal(player, guardian, std::move(portions));
	int levels = meal.after.level - guardian.level;
	// A meal that fills no level, or no meal at all, still shows the guardian one level higher.
	// levels was taken before this and stays 0.
	if (levels == 0 && guardian.level < mostLevel) {
		++meal.after.level;
		meal.after.exp = 0;
	}
	// The number of levels is capped at 127, the most that a signed byte holds; a big meal can
	// bring more.
	out.write<"ciicc">(result, shown(guardian.exp + meal.gained), shown(meal.coins()), oneKey != 0,
	                   std::min(levels, 127));
	out.list(meal.eaten, [&](const Portion& portion) {
		out.write<"ihhi">(portion.item, guardian.key.server, guardian.key.platform, portion.count);
	});
	writeGuardian(out, meal.after);
}

// ---- Stars ----

struct StarPrice {
	int coins = 0;
	std::vector<Goods> goods;
};

/// A star takes chips of the guardian's own kind, and the higher ones a feast.
StarPrice priceOfStar(const Guardian& guardian) {
	constexpr int plainStars = 3;
	const auto& row = Config::Guardian[guardian.type];
	int next = guardian.star + 1;
	// Divides before multiplying, so the fraction is lost at each star: 30 chips in the row make 7
	// for the first star and 21 for the third.
	StarPrice price{row.coins / 2 * next, {{guardian.type + toChips, row.chips / 4 * next}}};
	// The fourth star takes one feast, the seventh four.
	if (next > plainStars) price.goods.push_back({feast, next - plainStars});
	return price;
}

GuardianResult raiseStar(Player& player, Guardian& guardian) {
	using enum GuardianResult;
	if (guardian.star >= mostStars) return MostStars;
	auto price = priceOfStar(guardian);
	// The star is added only once goods and coins have been paid.
	if (auto lack = pay(player, price.goods, {.coins = price.coins}); lack != Lack::Nothing)
		return lack == Lack::Goods ? NothingForStar : NoCoins;
	++guardian.star;
	return Done;
}

void answerStarPreview(Player& player, MessageReader& in, MessageWriter& out) {
	using enum GuardianResult;
	const auto key = in.read<"k">();
	const auto* found = player.state<GuardianState>().find(key);
	Guardian guardian = found ? *found : Guardian{.key = key, .type = Config::Guardian.begin()->id};
	auto result = !found ? NoGuardian : guardian.star >= mostStars ? MostStars : Done;
	// Without a guardian, or with all stars, the price stays empty. Otherwise the copy gets its
	// star after the price was worked out, since priceOfStar looks at the next one.
	auto price = result == Done ? priceOfStar(guardian) : StarPrice{};
	if (result == Done) ++guardian.star;
	out.write<"ci">(result, price.coins);
	out.list(price.goods, [&](const Goods& each) { out.write<"ii">(each.type, each.num); });
	writeGuardian(out, guardian);
}

// ---- Refinement ----

GuardianResult refine(Player& player, Guardian& guardian, Portions portions) {
	using enum GuardianResult;
	if (guardian.stage >= mostStage) return HighestStage;
	// Counts up to the last stage; unlike food, stones aren't held back by the trainer's level.
	int64_t missing = -int64_t{guardian.stageExp};
	for (int stage = guardian.stage; stage < mostStage; ++stage) missing += expForStage(stage);
	int64_t all = guardian.stageExp + trim(portions, missing);
	// Tested before spend, so that nothing is taken for nothing.
	if (portions.empty()) return Failed;
	spend(player, portions);
	// 1,200 experience from stage 0 pays 500 and 600, which leaves stage 2 with 100.
	for (; guardian.stage < mostStage && all >= expForStage(guardian.stage); ++guardian.stage)
		all -= expForStage(guardian.stage);
	guardian.stageExp = guardian.stage < mostStage ? static_cast<int>(all) : 0;
	return Done;
}

void answerStages(Player& player, MessageReader& in, MessageWriter& out) {
	const auto key = in.read<"k">();
	const auto* guardian = player.state<GuardianState>().find(key);
	// An unknown key gets an empty answer, without a result code.
	if (!guardian) return;
	out.write<"kichii">(key, powerOf(fighterOf(*guardian).attributes), guardian->star, guardian->stage,
	                    guardian->stageExp, expForStage(guardian->stage));
	// The present stage and the next one. At the highest stage the same one is written twice, so
	// the answer keeps its shape.
	for (int stage : {guardian->stage, std::min(guardian->stage + 1, mostStage)}) {
		auto all = kamiStage(*guardian, stage);
		out.write<"hch">(all.level, all.cover, all.addition);
		int place = 0;
		out.list(all.lines,
		         [&](const KamiStage::Line& line) { out.write<"cci">(++place, line.attribute, line.value); });
	}
}

/// Lets a function change the guardian that a request names, with what it wants to spend, and answers what came of it.
auto growing(int first, int kinds, GuardianResult (*grow)(Player&, Guardian&, Portions)) {
	using enum GuardianResult;
	// Captures by value, because the handler runs long after growing has returned.
	return [=](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		Portions portions;
		// The list is read even when the guardian turns out to be missing; that error then
		// replaces any about the items.
		auto result = readPortions(player, in, first, kinds, portions);
		auto* guardian = player.state<GuardianState>().find(key);
		if (!guardian)
			result = NoGuardian;
		else if (result == Done)
			result = grow(player, *guardian, std::move(portions));
		out.write<"ck">(result, key);
	};
}

} // namespace

// 220 at level 1 and 6,180 at level 299. The 0 at the top means that no level follows, so loops
// over it need their own bound.
int expFor(int level) { return level < mostLevel ? 200 + 20 * level : 0; }

// 500 at stage 0, 600 at stage 1, 900 at stage 2 and 36,600 at stage 19.
int expForStage(int stage) { return stage < mostStage ? 500 + 100 * stage * stage : 0; }

KamiStage kamiStage(const Guardian& guardian, int stage) {
	KamiStage result{.level = stage, .addition = stage / 4};
	// Stage 0 gives no lines. Without this return the index below would be 0 as well, and it would
	// get the first cover.
	if (stage == 0) return result;
	const auto& row = Config::Guardian[guardian.type];
	// From one row of the team to all of it; what kind of guardian it is decides where it begins.
	constexpr int covers[2][4] = {{7, 5, 2, 1}, {6, 4, 3, 1}}, stagesForOne = 4;
	// Stages 1 to 4 use the first cover, 5 to 8 the second, 9 to 12 the third and all later ones
	// the fourth.
	result.cover = covers[row.kind() % 2][std::min((stage - 1) / stagesForOne, 3)];
	// In front life and defence, behind attack and speed, by their numbers in property lines.
	constexpr std::pair<int, int> gains[] = {{5, 90}, {8, 12}, {5, 90}, {7, 12}, {15, 9}, {7, 12}};
	for (int place = 1; place <= 6; ++place) {
		// At stage 5 a guardian of quality 3 gives place 1 90 * 3 * 5 = 1,350 life. Places out of
		// reach keep their empty line.
		auto [attribute, value] = gains[place - 1];
		if (mirevale::guardian::reaches(result.cover, place))
			result.lines[static_cast<size_t>(place - 1)] = {attribute, value * row.quality * stage};
	}
	return result;
}

std::vector<Goods> investedIn(const Guardian& guardian) {
	std::vector<Goods> goods;
	// Replays every star from none. Five stars add up to 1 + 2 = 3 feasts, and chips of all steps
	// are merged into one entry. Coins aren't counted.
	for (Guardian young{.type = guardian.type}; young.star < guardian.star; ++young.star)
		for (const auto& each : priceOfStar(young).goods) {
			auto same = std::ranges::find(goods, each.type, &Goods::type);
			same == goods.end() ? goods.push_back(each) : void(same->num += each.num);
		}
	auto giveBack = [&](int64_t experience, int first, int kinds) {
		// Goes from the highest type down, so that few big items come back instead of many small
		// ones. If effects were 100 and 1,000, 2,350 experience would return two and three, and
		// the last 50 would be lost.
		for (int type = first + kinds; type > first; --type) {
			int64_t each = std::max(1, Config::Goods[type].effect);
			if (experience >= each) goods.push_back({type, shown(experience / each)});
			experience %= each;
		}
	};
	// Starts with what lies within the level and stage, then adds all that were completed: level 3
	// with 10 experience has eaten 10 + 220 + 240 = 470.
	int64_t eaten = guardian.exp, refined = guardian.stageExp;
	for (int level = 1; level < guardian.level; ++level) eaten += expFor(level);
	for (int stage = 0; stage < guardian.stage; ++stage) refined += expForStage(stage);
	// Nobody makes a feast of leftovers.
	giveBack(eaten, food, foodKinds - 1);
	giveBack(refined, stone, stoneKinds);
	return goods;
}

void answerGuardianGrowth(Game& game) {
	// Food and stones share one handler and differ in types and function. Stars have their own, as
	// their price is fixed and the client names no items.
	game.answer(58010, growing(food, foodKinds, feed));
	game.answer(58011, answerMealPreview);
	game.answer(58021, [](Player& player, MessageReader& in, MessageWriter& out) {
		const auto key = in.read<"k">();
		auto* guardian = player.state<GuardianState>().find(key);
		out.write<"ck">(guardian ? raiseStar(player, *guardian) : GuardianResult::NoGuardian, key);
	});
	game.answer(58022, answerStarPreview);
	game.answer(58030, answerStages);
	game.answer(58031, growing(stone, stoneKinds, refine));
}

} // namespace localserver
