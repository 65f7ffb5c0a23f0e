/*
 * Works out what the pets in the reinforcement slots bring, and answers the client about those
 * slots. The pets tell who stands where, TroopState how far each slot has come. commonLevel
 * reduces the slots to the lowest one taken, and bonusAt turns a level into attributes; troopBonus
 * and the answer 64401 both go through these two, so what is shown and what is given agree.
 * Crystals raise one slot at a time, so the bonus grows when the lowest slot reaches the next ten.
 */
#include "localserver/pets/troop/Troop.h"

#include "config/Elves.h"
#include "config/ElvesExp.h"
#include "localserver/Game.h"
#include "modules/pets/troop/TroopAssistInfo.h"

namespace localserver {

namespace {

using Config::Elves;
using Config::GoodsAttributes;
using mirevale::troop::TroopAssistInfo;

enum class TroopResult { Failed = 0, Done = 1, LevelTooHigh = 2 };

/// Every so many levels count.
constexpr int tier = 10;
constexpr int highestTier = 400;

/// The level that all reinforcements have reached, as far as it counts.
int commonLevel(const Player& player) {
	int lowest = highestTier;
	bool any = false;
	for (const auto& pet : player.state<PetState>().pets) {
		if (pet.troop == 0) continue;
		any = true;
		lowest = std::min(lowest, player.state<TroopState>().at(pet.troop).level);
	}
	// Rounds down to tens: slots at 37 and 52 give 30. With nobody in a slot it is 0, not the cap
	// that the search began with.
	return any ? lowest - lowest % tier : 0;
}

/// What a common level brings: the more reinforcements there are, the more. Later levels cost more and bring more.
GoodsAttributes bonusAt(const Player& player, int level) {
	const auto count = static_cast<int>(
	    std::ranges::count_if(player.state<PetState>().pets, [](const Pet& pet) { return pet.troop != 0; }));
	// The division comes before the count, so it rounds per reinforcement: level 100 has 10 tiers,
	// 10 * 40 / 30 = 13, which makes 39 for three pets. Counting at least one lets the preview
	// show what a level would bring while nobody stands there.
	const int tiers = level / tier, times = tiers * (tiers + 30) / 30 * std::max(1, count);
	constexpr GoodsAttributes once{.att = 8,
	                               .def = 4,
	                               .hit = 3,
	                               .ten = 3,
	                               .def_p = 3,
	                               .def_m = 3,
	                               .speed = 2,
	                               .hp_lim = 50,
	                               .crit = 3,
	                               .dodge = 3};
	return percentOf(once, 100 * times);
}

TroopResult join(Player& player, const engine::Key& key, int slot) {
	using enum TroopResult;
	auto& state = player.state<PetState>();
	Pet* pet = state.find(key);
	constexpr int stars = 7;
	if (!pet || pet->star < stars || pet->position != 0 || pet->troop != 0 || slot < 1 ||
	    slot > mirevale::troop::slots || player.level < mirevale::troop::slotGate(slot))
		return Failed;
	// Whoever holds the slot gets replaced, so its kind doesn't matter, but the same kind in
	// another slot forbids the move. Nothing changes before all pets have been checked, so a
	// failure leaves the troop as it was.
	Pet* former = nullptr;
	for (auto& other : state.pets) {
		if (other.troop == slot)
			former = &other;
		else if (other.troop != 0 && Elves[other.type].kind == Elves[pet->type].kind)
			return Failed;
	}
	// A new slot begins where the others are, so that whoever joins weakens nobody.
	player.state<TroopState>().slots.try_emplace(slot, CrystalLevel{.level = commonLevel(player)});
	if (former) former->troop = 0;
	// Has to come after commonLevel: counted earlier, this pet would bring in the default level of
	// a new slot.
	pet->troop = slot;
	return Done;
}

} // namespace

GoodsAttributes troopPercents(const Player& player) {
	// The percentages of several pets are added up, not multiplied.
	int sum = 0;
	for (const auto& pet : player.state<PetState>().pets)
		for (auto [rank, percent] : mirevale::troop::guards)
			if (pet.troop != 0 && Elves[pet.type].is_god == rank) sum += percent;
	return everyAttribute(sum);
}

GoodsAttributes troopBonus(const Player& player) { return bonusAt(player, commonLevel(player)); }

void troopModule(Game& game) {
	using enum TroopResult;
	game.answer(64400, [](Player& player, MessageReader& in, MessageWriter& out) {
		auto [id, server, platform, slot] = in.read<"iiic">();
		out.write<"c">(join(player, {id, server, platform}, slot));
	});
	game.answer(64401, [](Player& player, MessageReader&, MessageWriter& out) {
		const int level = commonLevel(player);
		// At level 400 both are the same.
		for (int each : {level, std::min(level + tier, highestTier)}) {
			out.write<"h">(each);
			auto bonus = bonusAt(player, each);
			for (int number : TroopAssistInfo::props) out.write<"i">(valueOf(bonus, number));
		}
		out.write<"h">(mirevale::troop::slots);
		for (int slot = 1; slot <= mirevale::troop::slots; ++slot) {
			const auto at = player.state<TroopState>().at(slot);
			const bool last = at.level >= static_cast<int>(Config::ElvesExp.size());
			// The last level has no next step, so need isn't asked for one. Below it, a slot held
			// back by the trainer's level may store more than the step costs, hence the floor of
			// 0.
			out.write<"chII">(slot, at.level, at.exp,
			                  last ? 0 : std::max<int64_t>(0, CrystalLevel::need(at.level) - at.exp));
		}
	});
	game.answer(64402, [](Player& player, MessageReader& in, MessageWriter& out) {
		const int slot = in.read<"c">();
		// Reads on in the same message, so the slot has to be read first.
		CrystalMeal crystals(player, in);
		const auto& pets = player.state<PetState>().pets;
		if (slot < 1 || std::ranges::find(pets, slot, &Pet::troop) == pets.end())
			return out.write<"chI">(Failed, 0, 0), void();
		auto& at = player.state<TroopState>().slots[slot];
		const int highest = std::min(player.level, static_cast<int>(Config::ElvesExp.size()));
		// What it was given before may be enough, now that the player has grown.
		const int64_t missing = at.missing(highest);
		// An empty meal is Done only if the slot already holds enough, with nothing missing.
		TroopResult result = at.level >= highest                                               ? LevelTooHigh
		                     : crystals.choose(missing) && (!crystals.empty() || missing == 0) ? Done
		                                                                                       : Failed;
		if (result == Done) {
			at.grow(crystals.exp(), highest);
			crystals.eat();
		}
		out.write<"chI">(result, at.level, at.exp);
	});
}

} // namespace localserver
