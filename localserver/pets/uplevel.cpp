/*
 * Feeds crystals to a pet, or shows what feeding would do. The constructor of Meal does all the
 * reckoning on a copy of the pet: it checks the request, cuts the crystals down to what is useful
 * and raises the copy. Message 50021 stops there, as a preview; 50020 goes on to eat, which takes
 * the crystals and stores the copy.
 */
#include "localserver/pets/uplevel.h"

#include "config/ElvesExp.h"
#include "localserver/Game.h"
#include "localserver/bag/Bag.h"
#include "localserver/pets/Pets.h"

namespace localserver {

namespace {

using mirevale::Config::ElvesExp;

/// A pet may not be above its trainer.
int highestLevelOf(const Player& player) { return std::min(player.level, static_cast<int>(ElvesExp.size())); }

/// A pet and the crystals that it is to eat. It takes no more of them than its trainer's level lets it use.
class Meal {
public:
	enum Result { Failed = 0, Done = 1, NoPet = 3, LevelTooHigh = 11, NoItem = 15 };

	Meal(Player& newPlayer, MessageReader& in)
	    : player(newPlayer) {
		const int id = std::get<0>(in.read<"ihh">());
		const auto food = in.list<"ihhi">();
		if (const Pet* found = player.state<PetState>().find(id)) pet = *found;
		if (pet.id == 0)
			result = NoPet;
		else if (pet.level >= highestLevelOf(player))
			result = LevelTooHigh;
		else
			for (auto [item, server, platform, count] : food) add(item, count);
		if (result == Done && eaten.empty()) result = Failed;
		grow();
	}

	/// Takes the crystals and raises the pet.
	void eat() {
		if (result != Done) return;
		// Each stack was found by add before it was noted, so findItem finds it again as long as
		// the bag hasn't changed since.
		for (auto [item, count] : eaten) findItem(player, item)->num -= count;
		std::erase_if(player.state<BagState>().items, [](const Item& item) { return item.num <= 0; });
		*player.state<PetState>().find(pet.id) = pet;
	}

	/// The pet as it is afterwards.
	Pet pet;
	// Begins as Done and can only get worse: a good entry after a bad one doesn't mend it.
	Result result = Done;

private:
	void add(int id, int count) {
		constexpr int petNeed = 8, crystal = 62;
		const Item* item = findItem(player, id);
		const auto* row = item && item->place == Place::Bag ? mirevale::Config::Goods.find(item->type) : nullptr;
		// Entries for the same stack add up: with 10 in it and 6 taken, another 6 are refused.
		if (!row || row->type != petNeed || row->subtype != crystal || count < 1 || count > item->num - eaten[id]) {
			result = NoItem;
			return;
		}
		int64_t missing = -(int64_t{pet.exp} + exp);
		for (int level = pet.level; level < highestLevelOf(player); ++level) missing += ElvesExp[level].exp;
		// Rounds up: 250 missing at 100 each takes 3 crystals, and the 50 too many stay with the
		// pet. Once enough is chosen, further entries count as 0 and not as an error.
		const int64_t useful = std::max<int64_t>(0, (missing + row->effect - 1) / std::max(1, row->effect));
		count = static_cast<int>(std::min<int64_t>(count, useful));
		eaten[id] += count;
		exp += int64_t{count} * row->effect;
	}

	void grow() {
		int64_t all = pet.exp + exp;
		// Each step costs what the level before it says: 300 with steps of 100 and 150 gives two
		// levels and leaves 50.
		for (; pet.level < highestLevelOf(player) && all >= ElvesExp[pet.level].exp; ++pet.level)
			all -= ElvesExp[pet.level].exp;
		pet.exp = static_cast<uint32_t>(std::min<int64_t>(all, std::numeric_limits<uint32_t>::max()));
	}

	Player& player;
	/// How many of each stack.
	std::map<int, int> eaten;
	// What the chosen crystals bring. The pet gets it in grow, so add has to count it in until
	// then.
	int64_t exp = 0;
};

} // namespace

void answerPetMeals(Game& game) {
	game.answer(50020, [](Player& player, MessageReader& in, MessageWriter& out) {
		Meal meal(player, in);
		meal.eat();
		out.write<"cihh">(meal.result, meal.pet.id, serverId, platformId);
	});
	game.answer(50021, [](Player& player, MessageReader& in, MessageWriter& out) {
		const Meal meal(player, in);
		constexpr int unused = 0;
		out.write<"ci">(meal.result, unused);
		if (meal.result == Meal::Done) writePet(out, player, meal.pet);
	});
}

} // namespace localserver
