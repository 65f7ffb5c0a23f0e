#pragma once

#include <vector>

namespace localserver {

class Game;
struct Player;

/// Everybody in the arena, the first place first.
std::vector<Player*> arenaPlaces(Game& game);

} // namespace localserver
