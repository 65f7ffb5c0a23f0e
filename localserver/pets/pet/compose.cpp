#include "localserver/pets/pet/compose.h"

#include "config/Elves.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/pets/pet/Pets.h"

#include <set>

namespace localserver {

namespace {

/// Five pets that are to become one.
struct Composition {
	enum Result { Done = 1, NoCoins = 9, NoMaterial = 14, OtherStars = 18 };

	static constexpr int highest = 7;

	Composition(Player& player, MessageReader& in) {
		constexpr size_t needed = 5;
		for (int left = in.read<"h">(); left > 0; --left) {
			const Pet* pet = readPet(player, in);
			if (!pet || pet->locked || pet->position != 0 || pet->troop != 0 || !keys.insert(pet->key).second) return;
			if (star != 0 && pet->star != star) result = OtherStars;
			star = pet->star;
			level = std::max(level, pet->level);
		}
		if (keys.size() == needed && star < highest && result == NoMaterial) result = Done;
	}

	/// The good ones are what coins are saved for: the first with five stars takes the better part of a day's.
	int coins() const {
		constexpr int prices[highest] = {0, 2'000, 8'000, 40'000, 600'000, 2'000'000, 8'000'000};
		return prices[star];
	}

	int result = NoMaterial;
	std::set<engine::Key> keys;
	int star = 0, level = 1;
};

/// Any family's first form; rare ones are not made.
int drawPet(engine::Random& chance) {
	std::vector<int> types;
	for (const auto& row : Config::Elves)
		if (row.canJoin() && row.is_god == 0) types.push_back(row.id);
	return chance.pick(types);
}

} // namespace

void answerPetCompositions(Game& game) {
	game.answer(50041, [](Player& player, MessageReader& in, MessageWriter& out) {
		Composition composition(player, in);
		out.write<"c">(composition.result);
		if (composition.result != Composition::Done) return;
		constexpr int unknown = 0, one = 1;
		out.write<"iiccchii">(unknown, one, one, composition.star + 1, one, composition.level, unknown,
		                      composition.coins());
	});
	game.answer(50040, [&game](Player& player, MessageReader& in, MessageWriter& out) {
		Composition composition(player, in);
		if (composition.result == Composition::Done && !pay(player, {.coins = composition.coins()}))
			composition.result = Composition::NoCoins;
		constexpr int unused = 0;
		out.write<"cii">(composition.result, unused, unused);
		if (composition.result != Composition::Done) return;
		did(game, player, Deed::ComposePet);
		takePets(player, {composition.keys.begin(), composition.keys.end()});
		Pet& pet = addPet(player, drawPet(game.chance));
		pet.star = composition.star + 1;
		// What was spent on the best of them isn't lost.
		pet.level = composition.level;
		out.list(std::vector{pet}, [&](const Pet& made) { writePet(out, player, made); });
	});
}

} // namespace localserver
