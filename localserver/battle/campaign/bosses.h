#pragma once

namespace localserver {

class Game;
struct Player;

/// Gives more fights against bosses for today, one for each boss ticket.
void addBossTries(const Game& game, Player& player, int count);

} // namespace localserver
