/*
 * Players with a client are online while they are in the game; invented ones follow a pattern of
 * their id and the time.
 */
#include "localserver/social/people/online.h"

#include "localserver/Game.h"

namespace localserver {

bool isOnline(Game& game, const Player& player) {
	if (!player.invented) return std::ranges::count(game.playersIn(), &player) > 0;
	constexpr int halfHour = 1800, there = 7, ofTen = 10;
	// As the slot moves the sum by 3, each invented player is there in seven of any ten slots in a
	// row.
	const auto slot = static_cast<int64_t>(game.now()) / halfHour;
	return (player.id * 7 + slot * 3 + player.id / 5) % ofTen < there;
}

} // namespace localserver
