#include "localserver/guardians/Guardians.h"

#include "config/Guardian.h"

namespace localserver {

void GuardianState::begin(Player& player) {
	// An invented player has found one of each kind, better ones at higher levels; the last one fights.
	constexpr int levelsForOne = 40, mostQuality = 5;
	int quality = player.invented ? std::min(1 + player.level / levelsForOne, mostQuality) : 0;
	for (const auto& row : mirevale::Config::Guardian)
		if (row.quality == quality)
			guardians.push_back({.id = ++lastGuardian, .type = row.id, .level = std::max(1, player.level / 4)});
	if (!guardians.empty()) guardians.back().fights = true;
}

} // namespace localserver
