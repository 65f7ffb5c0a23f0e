#pragma once

namespace localserver {

class Game;
struct Player;

/// Gives one more fight against a boss for today, as a boss ticket does.
void addBossTry(const Game& game, Player& player);

} // namespace localserver
