/*
 * Sells summons for charms, diamonds or free tries, and adds the pets that answer. A request is
 * paid in full first; then each summon draws its stars, and the stars decide which families can
 * come. SummoningState carries the free tries of the day, the count per day and two counters of
 * summons in vain, which go on from one request to the next.
 */
#include "localserver/pets/summoning/Summoning.h"

#include "config/Elves.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

namespace {

using Config::Elves;
using Config::ElvesRow;

enum Payment { Charms = 1, Diamonds, Free };
enum class SummoningResult { Failed, Done, NoCharms = 7, NoDiamonds, NoFreeTries = 10, TooManyPets = 21 };

constexpr int charm = 61'003, priceOfOne = 100, priceOfTen = 900, freeADay = 2;

/// Who answers: the chance of so many stars in ten thousand, the best first; the least is for all the rest. After so
/// many summons without one of the sure stars, the next has them. The page of help tells players all of it.
struct Call {
	// Pairs of stars and share, tried in this order; each share is a width of its own, not a
	// running total.
	std::vector<std::pair<int, int>> chances;
	int least, sure, patience;
};
const Call byCharm{{{4, 500}, {3, 3000}}, 2, 4, 20};
const Call byDiamonds{{{7, 15}, {6, 85}, {5, 400}, {4, 1500}}, 3, 5, 30};

// Walks through the shares, taking off each one that is missed. With charms, a draw of 600 misses
// the first 500, leaves 100 and falls within the next 3,000: 3 stars.
int starsOf(const Call& call, int& inVain, engine::Random& chance) {
	int stars = call.least, luck = chance.between(1, 10'000);
	for (auto [each, share] : call.chances) {
		if (luck <= share) {
			stars = each;
			break;
		}
		luck -= share;
	}
	// The counter includes this summon: after 19 in vain with charms, the twentieth has at least 4
	// stars. A better draw is kept, and any sure star starts the count again.
	if (++inVain >= call.patience) stars = std::max(stars, call.sure);
	if (stars >= call.sure) inVain = 0;
	return stars;
}

/// A family that answers with so many stars. Divine ones have five at the least, and are rare then too.
int speciesOf(int stars, engine::Random& chance) {
	constexpr int divineStars = 5, divineShare = 12;
	// The share grows with the stars: 12 per cent at five, 24 at six and 36 at seven.
	const bool divine = stars >= divineStars && chance.between(1, 100) <= divineShare * (stars - divineStars + 1);
	std::vector<int> families;
	for (const ElvesRow& row : Elves)
		if (row.canJoin() && (row.is_god != 0) == divine) families.push_back(row.id);
	return chance.pick(families);
}

int freeLeft(const Game& game, SummoningState& state) {
	// Stores today and compares the day that was there before, so the first call on a new day
	// clears the used tries. Merely asking for the page does this too.
	if (std::exchange(state.freeDay, game.today()) != game.today()) state.free = 0;
	return freeADay - state.free;
}

// Checks the count and the room for all the pets before it takes anything, since the caller adds
// them without another check once this returns Done.
SummoningResult payFor(const Game& game, Player& player, int kind, int count) {
	using enum SummoningResult;
	auto& state = player.state<SummoningState>();
	if (count != 1 && count != 10) return Failed;
	if (player.state<PetState>().pets.size() + static_cast<size_t>(count) > mostPets) return TooManyPets;
	switch (kind) {
	case Payment::Charms:
		return take(player, charm, count) ? Done : NoCharms;
	case Payment::Diamonds:
		return pay(player, {.golds = count == 1 ? priceOfOne : priceOfTen}) ? Done : NoDiamonds;
	case Payment::Free:
		if (count > freeLeft(game, state)) return NoFreeTries;
		state.free += count;
		return Done;
	default:
		return Failed;
	}
}

} // namespace

int summonsOf(const Player& player, int firstDay, int lastDay) {
	int sum = 0;
	for (auto [day, summons] : player.state<SummoningState>().byDay)
		if (day >= firstDay && day <= lastDay) sum += summons;
	return sum;
}

void summoningModule(Game& game) {
	game.answer(50010, [&](Player& player, MessageReader&, MessageWriter& out) {
		auto& state = player.state<SummoningState>();
		out.write<"iccii">(countOf(player, charm), byCharm.patience - state.charmsInVain,
		                   byDiamonds.patience - state.diamondsInVain, priceOfOne, priceOfTen);
		out.write<"c">(freeLeft(game, state));
	});
	game.answer(50011, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [kind, count] = in.read<"cc">();
		const SummoningResult result = payFor(game, player, kind, count);
		out.write<"c">(result);
		if (result != SummoningResult::Done) return;
		auto& state = player.state<SummoningState>();
		state.byDay[game.today()] += count;
		did(game, player, Deed::SummonPet, count);
		std::vector<std::pair<int, int>> pets;
		for (int i = 0; i < count; ++i) {
			// Free tries draw from the diamond chances and move the diamond counter, so they too
			// bring the sure stars nearer.
			const int stars = kind == Payment::Charms ? starsOf(byCharm, state.charmsInVain, game.chance)
			                                          : starsOf(byDiamonds, state.diamondsInVain, game.chance);
			const int species = speciesOf(stars, game.chance);
			addPet(player, species).star = stars;
			pets.push_back({species, stars});
		}
		out.list(pets, [&](const auto& pet) {
			const auto& row = Elves[pet.first];
			out.write<"iscc">(row.id, row.name, pet.second, row.fate_type);
		});
		out.write<"ii">(player.golds, countOf(player, charm));
	});
}

} // namespace localserver
