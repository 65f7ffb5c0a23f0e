#include "localserver/role/experience.h"

namespace localserver {

uint32_t expForNextLevel(int level) { return static_cast<uint32_t>(level) * static_cast<uint32_t>(level) * 50 + 50; }

void gainExp(Player& player, int64_t amount) {
	int before = player.level;
	int64_t rest = std::max(amount, int64_t(0));
	while (player.level < highestLevel && rest >= expForNextLevel(player.level) - player.exp) {
		rest -= expForNextLevel(player.level) - player.exp;
		player.exp = 0;
		++player.level;
	}
	if (player.level < highestLevel) player.exp += static_cast<uint32_t>(rest);

	// The client ignores two of the fields and a list of where the experience came from.
	constexpr int unused = 0, sources = 0;
	player.push(engine::MessageWriter(13002).write<"IcIhch">(player.exp, unused, unused, sources, player.level > before,
	                                                         player.level));
}

} // namespace localserver
