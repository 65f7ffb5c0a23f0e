/*
 * Answers super evolution, in which the last form of one family becomes the first form of another,
 * and the drawing of new talents for diamonds. The table links the families through a row's from,
 * and superFormOf() follows that link from the old type to the new row. Both the preview and the
 * step itself take their price from priceOf(), and a pet changes only after the payment has gone
 * through.
 */
#include "config/Elves.h"
#include "localserver/Game.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/pet/evolve.h"

namespace localserver {

using Config::Elves;
using Config::ElvesRow;

namespace {

constexpr int highestStar = 7;

// A family's three forms have consecutive types: family 2 has 600004 to 600006.
int firstFormOf(int family) { return 600'001 + 3 * (family - 1); }
int lastFormOf(int family) { return firstFormOf(family) + 2; }

/// The first form of the family that a pet of this type becomes by super evolution, or nothing.
const ElvesRow* superFormOf(int type) {
	auto found =
	    std::ranges::find_if(Elves, [&](const ElvesRow& row) { return row.from != 0 && lastFormOf(row.from) == type; });
	return found == Elves.end() ? nullptr : &*found;
}

} // namespace

void answerPetMutations(Game& game) {
	using enum EvolveResult;
	game.answer(50070, [](Player&, MessageReader&, MessageWriter& out) {
		std::vector<std::pair<int, int>> kinds;
		for (const auto& row : Elves)
			if (row.from != 0 && row.id == firstFormOf(row.kind)) kinds.push_back({lastFormOf(row.from), row.id});
		out.list<"ii">(kinds);
	});
	game.answer(50071, [](Player& player, MessageReader& in, MessageWriter& out) {
		const int type = in.read<"i">();
		const ElvesRow* first = superFormOf(type);
		if (!first) return;
		for (int form = 0; form < lastForm; ++form) out.write<"is">(first->id + form, Elves[first->id + form].name);
		// This stands for a pet in the state that 50072 demands, so the coins are the form's coins
		// times 7 stars times 5 for a new form.
		const auto price = priceOf({.type = type, .star = highestStar, .evolution = lastLevel});
		out.write<"ic">(price.coins, first->fate_type);
		price.write(out, player);
	});
	game.answer(50072, [](Player& player, MessageReader& in, MessageWriter& out) {
		Pet* pet = readPet(player, in);
		const ElvesRow* next = pet ? superFormOf(pet->type) : nullptr;
		EvolveResult result = pet ? Failed : NoPet;
		// Payment is tried only when all else fits, so a pet that doesn't qualify costs nothing
		// and the answer stays Failed.
		if (next && pet->star == highestStar && pet->evolution == lastLevel) result = priceOf(*pet).takeFrom(player);
		out.write<"c">(result);
		if (result != Done) return;
		// There is no way back from here.
		pet->type = next->id;
		pet->evolution = 0;
		pet->eaten.clear();
		meet(player, pet->type);
		writePet(out, player, *pet);
	});
	game.answer(50073, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		constexpr int price = 2000, forgets = 25, lots = 1'000'000;
		Pet* pet = readPet(player, in);
		EvolveResult result = !pet ? NoPet : pet->shape() <= lastForm ? NotSuperEvolved : Done;
		if (result == Done && !pay(player, {.golds = price})) result = NoDiamonds;
		out.write<"c">(result);
		if (result != Done) return;
		pet->lot = game.chance.between(1, lots);
		// The comparison makes this 1 for a draw up to 25 and 0 for a higher one, whatever was
		// forgotten before.
		pet->forgotten = game.chance.between(1, 100) <= forgets;
		writePet(out, player, *pet);
	});
}

} // namespace localserver
