#pragma once

#include "localserver/Player.h"

namespace localserver {

class Game;

/// Who may grab from a red packet: everybody, or the sender's guild.
enum class PacketKind { World = 1, Team = 2 };

/// Puts up diamonds in a player's name, in so many shares. Invented players grab too.
void offerPacket(Game& game, const Player& sender, int diamonds, int shares, PacketKind kind = PacketKind::World);

} // namespace localserver
