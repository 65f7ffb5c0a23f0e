#pragma once

#include "localserver/Player.h"

namespace localserver {

/// The server that a player comes from where servers meet. Everybody lives on this one, but some of the invented
/// players pass for others' there.
inline int homeOf(const Player& player) {
	constexpr int homes[] = {serverId, serverId, 2, 5, 208, 2003};
	return player.invented ? homes[static_cast<size_t>(player.id) % std::size(homes)] : serverId;
}
/// What names a player among all servers.
inline engine::Key keyOf(const Player& player) { return {player.id, homeOf(player), platformId}; }

} // namespace localserver
