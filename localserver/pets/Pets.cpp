/*
 * Gives a player the first pets: the chosen starter, or for an invented player a team that fits
 * the level. Each pet goes through add, which numbers them from 1.
 */
#include "localserver/pets/Pets.h"

#include "config/Elves.h"

namespace localserver {

Pet& PetState::add(int type, int position) {
	return pets.emplace_back(Pet{.id = ++lastPet, .type = type, .position = position});
}

void PetState::begin(Player& player) {
	if (!player.invented) {
		if (player.starter != 0) add(player.starter, 1);
		return;
	}
	// Every five levels one more of them fights; the others rest. Level and stars go with their trainer's.
	constexpr int mostFighting = 6, mostStars = 7, godLevel = 150;
	constexpr int formLevels[] = {1, 30, 80};
	std::vector<int> families;
	int kind = 0;
	// Takes the first row of each run of equal kinds, so rows of a kind must stand together.
	for (const auto& row : mirevale::Config::Elves)
		if (std::exchange(kind, row.kind) != row.kind && (row.is_god == 0 || player.level >= godLevel))
			families.push_back(row.id);
	auto chance = player.chance();
	// Level 60 gives 6 fighting and 3 resting.
	int fighting = std::min(1 + player.level / 5, mostFighting), all = fighting + std::min(player.level / 20, 12);
	for (int i = 1; i <= all && !families.empty(); ++i) {
		auto family = families.begin() + chance.between(0, static_cast<int>(families.size()) - 1);
		int level = std::max(1, player.level - chance.between(0, player.level / 5));
		// Level 29 gives form 0, level 30 form 1, level 80 form 2.
		auto form = std::upper_bound(std::begin(formLevels), std::end(formLevels), level) - std::begin(formLevels) - 1;
		Pet& pet = add(*family + static_cast<int>(form), i <= fighting ? i : 0);
		pet.level = level;
		pet.star = std::clamp(1 + level / 30 + chance.between(0, 1), 1, mostStars);
		// Erased so that no family comes twice.
		families.erase(family);
	}
}

} // namespace localserver
