#pragma once

namespace localserver {

class Game;
struct Player;

/// Gives more fights against bosses, one for each boss ticket; false when somebody has too many already.
bool addBossTries(const Game& game, Player& player, int count);

} // namespace localserver
