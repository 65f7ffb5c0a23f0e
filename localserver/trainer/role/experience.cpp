#include "localserver/trainer/role/experience.h"

#include "localserver/trainer/title/Titles.h"

namespace localserver {

uint32_t expForNextLevel(int level) {
	// The guide leads through the first levels. In the rest of the first hour one comes every few minutes.
	constexpr int guided = 10, grown = 20;
	if (level >= guided && level < grown) return static_cast<uint32_t>(150 + 40 * level);
	// An hour of battles on a map of this level brings so much (campaign/rewards.cpp). The first level takes two
	// minutes of that, the hundredth three hours, the two hundredth half a day.
	const int64_t inAnHour = int64_t{level} * level * (level + 2) + 1000;
	return static_cast<uint32_t>(inAnHour * level * std::max(level, 100) * 3 / 10'000);
}

uint32_t expOf(const Player& player) {
	return player.level < highestLevel ? player.exp : expForNextLevel(highestLevel);
}

int64_t gainExp(Player& player, int64_t amount) {
	if (player.level >= highestLevel) amount = 0;
	constexpr int64_t enoughForAll = int64_t(1) << 40;
	int before = player.level;
	int64_t all = player.exp + std::clamp(amount, int64_t(0), enoughForAll);
	for (; player.level < highestLevel && all >= expForNextLevel(player.level); ++player.level)
		all -= expForNextLevel(player.level);
	player.exp = player.level < highestLevel ? static_cast<uint32_t>(all) : 0;

	// The client ignores two of the fields and a list of where the experience came from.
	constexpr int unused = 0, sources = 0;
	player.push(engine::MessageWriter(13002).write<"IcIhch">(expOf(player), unused, unused, sources,
	                                                         player.level > before, player.level));
	tellLevelTitles(player, before);
	return amount;
}

} // namespace localserver
