#include "localserver/pets/pet/uplevel.h"

#include "config/ElvesExp.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/pets/pet/crystals.h"

namespace localserver {

namespace {

/// A pet may not be above its trainer.
int mostLevelOf(const Player& player) { return std::min(player.level, static_cast<int>(Config::ElvesExp.size())); }

/// A pet and the crystals that it is to eat.
class PetMeal {
public:
	enum Result { Failed = 0, Done = 1, NoPet = 3, LevelTooHigh = 11, NoItem = 15 };

	PetMeal(Player& newPlayer, MessageReader& in)
	    : player(newPlayer)
	    , pet(find(in))
	    , crystals(newPlayer, in) {
		const int highest = mostLevelOf(player);
		CrystalLevel grown{pet.level, pet.exp};
		// What it has eaten before may be enough, now that its trainer has grown.
		const int64_t missing = grown.missing(highest);
		result = pet.key.id == 0                   ? NoPet
		         : pet.level >= highest            ? LevelTooHigh
		         : !crystals.choose(missing)       ? NoItem
		         : crystals.empty() && missing > 0 ? Failed
		                                           : Done;
		if (result != Done) return;
		grown.grow(crystals.exp(), highest);
		pet.level = grown.level;
		pet.exp = static_cast<uint32_t>(std::min<int64_t>(grown.exp, std::numeric_limits<uint32_t>::max()));
	}

	/// Takes the crystals and raises the pet; false when it can't.
	bool eat() {
		if (result != Done) return false;
		crystals.eat();
		*player.state<PetState>().find(pet.key) = pet;
		return true;
	}

private:
	/// A copy of the pet that the request begins with; one without an id when there is none.
	Pet find(MessageReader& in) {
		const Pet* found = readPet(player, in);
		return found ? *found : Pet{};
	}

	Player& player;

public:
	/// The pet as it is afterwards.
	Pet pet;
	Result result = Done;

private:
	CrystalMeal crystals;
};

} // namespace

void answerPetMeals(Game& game) {
	game.answer(50020, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		PetMeal meal(player, in);
		if (meal.eat()) did(game, player, Deed::FeedPet);
		out.write<"ck">(meal.result, meal.pet.key);
	});
	game.answer(50021, [](Player& player, MessageReader& in, MessageWriter& out) {
		const PetMeal meal(player, in);
		constexpr int unused = 0;
		out.write<"ci">(meal.result, unused);
		if (meal.result == PetMeal::Done) writePet(out, player, meal.pet);
	});
}

} // namespace localserver
