/*
 * Computes what a platform gives and finds the platform below a pet by counting the fighters ahead
 * of it, so that no pairing has to be stored.
 */
#include "localserver/pets/stage/Stages.h"

#include "config/Feature.h"
#include "localserver/battle/fight/Fighter.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

Config::GoodsAttributes Platform::bonus() const {
	Config::GoodsAttributes all;
	if (level == 0) return all;
	int64_t plain = 100 + 2 * level + 30 * level * level / 1000;
	// Level 100 makes plain 100 + 200 + 300 = 600; with star 2 and strength 5, whole is 600 * 120
	// * 120 / 10,000 = 864.
	int64_t whole = plain * (100 + 10 * star) * (100 + strengthPercent * strength) / 10'000;
	all.att = percent(whole, 100);
	all.def = percent(whole, 67);
	all.hp_lim = percent(whole, 800);
	return all;
}

void StageState::begin(Player& player) {
	const int openLevel = Config::levelOf("stage.button");
	if (!player.invented || player.level < openLevel) return;
	auto chance = player.chance();
	for (auto& platform : platforms) {
		platform.level = std::min(player.level - chance.between(0, openLevel / 2), Platform::highestLevel);
		platform.star = std::clamp(player.level / 60 - chance.between(0, 1), 0, Platform::highestStar);
		platform.strength = std::clamp(player.level / 40 - chance.between(0, 3), 0, Platform::highestStrength);
	}
}

Platform platformOf(const Player& player, const Pet& pet) {
	const auto& platforms = player.state<StageState>().platforms;
	// Gaps between positions don't matter: with pets at 2, 5 and 7, the one at 5 has one before it
	// and gets the second platform.
	auto place = std::ranges::count_if(player.state<PetState>().pets, [&](const Pet& other) {
		return other.position != 0 && other.position < pet.position;
	});
	return pet.position != 0 && place < std::ssize(platforms) ? platforms[static_cast<size_t>(place)] : Platform{};
}

} // namespace localserver
