/*
 * Resets a raised pet to level 1 and turns what was spent on it back into items. The first request
 * only shows the outcome, the second carries it out; both go through judge and returnsOf, so they
 * agree while the pet stays unchanged. The second works out the items before it clears the pet,
 * because returnsOf reads the very fields that are reset.
 */
#include "localserver/pets/pet/reborn.h"

#include "config/ElvesExp.h"
#include "config/Goods.h"
#include "localserver/Game.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/items/bag/room.h"
#include "localserver/pets/pet/awaken.h"
#include "player/petGates.h"

namespace localserver {

namespace {

enum class RebornResult { Done = 1, NoPet = 6, NotRaised = 10, Fights = 11, Locked = 12, PurseIsFull = 13 };

RebornResult judge(const Pet* pet) {
	using enum RebornResult;
	constexpr int stars = 7;
	if (!pet) return NoPet;
	if (pet->position != 0 || pet->troop != 0) return Fights;
	if (pet->locked) return Locked;
	// Level 1 without awakening counts as not raised, even if some experience has been gathered.
	return pet->star == stars && (pet->level > 1 || pet->awakening > 0) ? Done : NotRaised;
}

/// All that the pet's levels and its awakening have taken: experience as crystals, and pets as eggs of their stars.
/// Forms and evolution stay; they have a way back of their own.
std::vector<Goods> returnsOf(const Pet& pet) {
	constexpr int coinsType = 1000, largestCrystal = 1010, smallestCrystal = 1005, firstEgg = 391'015;
	std::map<int, int64_t> items;
	for (int level = 0; level < pet.awakening; ++level) {
		const auto step = awakenStep(pet, level);
		items[coinsType] += step.coins;
		// A needed pet comes back as an egg: type_id 1 gives 391015, type_id 5 gives 391019.
		for (const auto* list : {&step.materials, &step.goods})
			for (const auto& need : *list) items[need.isPet() ? firstEgg + need.type_id - 1 : need.type_id] += need.num;
	}
	int64_t exp = pet.exp;
	// Only completed levels count: a pet at level 3 adds the rows of levels 1 and 2 to its current
	// experience.
	for (int level = 1; level < pet.level; ++level) exp += Config::ElvesExp[level].exp;
	// Changes experience from the largest crystal down. With effects of 500 and 100, 1,300 would
	// become 2 and 3; a rest below the smallest crystal is lost.
	for (int type = largestCrystal; type >= smallestCrystal; --type) {
		const int one = std::max(1, Config::Goods[type].effect);
		items[type] += exp / one;
		exp %= one;
	}
	constexpr int64_t most = 2'000'000'000;
	std::vector<Goods> goods;
	for (auto [type, num] : items)
		if (num > 0) goods.push_back({type, static_cast<int>(std::min(num, most))});
	return goods;
}

} // namespace

void answerPetRebirths(Game& game) {
	using enum RebornResult;
	game.answer(59503, [](Player& player, MessageReader& in, MessageWriter& out) {
		const Pet* pet = readPet(player, in);
		const RebornResult result = judge(pet);
		out.write<"c">(result);
		if (result == Done)
			out.list(returnsOf(*pet), [&](const Goods& goods) { out.write<"ii">(goods.type, goods.num); });
	});
	game.answer(59504, [](Player& player, MessageReader& in, MessageWriter& out) {
		Pet* pet = readPet(player, in);
		RebornResult result = judge(pet);
		const auto goods = result == Done ? returnsOf(*pet) : std::vector<Goods>();
		if (!hasRoomFor(player, goods)) result = PurseIsFull;
		out.write<"c">(result);
		if (result != Done) return;
		pet->level = 1;
		pet->exp = 0;
		pet->awakening = 0;
		// Uses the level just reset, and min keeps a shorter list from growing.
		pet->skills.resize(std::min<size_t>(pet->skills.size(), mirevale::openSkillPlaces(pet->level)));
		give(player, goods);
	});
}

} // namespace localserver
