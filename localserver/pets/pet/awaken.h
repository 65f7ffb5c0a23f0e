#pragma once

#include "config/Awaken.h"
#include "localserver/pets/pet/Pets.h"

namespace localserver {

class Game;

/// Seven stars with ten steps each.
inline constexpr int highestAwakening = 70;

/// What a pet's step from one awakening level to the next takes, by the table Awaken: four materials, some items
/// besides, and coins.
struct AwakenStep {
	int coins = 0;
	std::vector<Config::AwakenNeed> materials, goods;
};
AwakenStep awakenStep(const Pet& pet, int level);

/// Raises the awakening of pets: 59501 and 59502.
void answerPetAwakenings(Game& game);

} // namespace localserver
