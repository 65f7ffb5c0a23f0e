#pragma once

namespace localserver {

class Game;
struct Player;

/// Now and then somebody comes to plunder a player whose idle battle runs, and leaves a letter if that went well.
void perhapsPlunder(Game& game, Player& player);

} // namespace localserver
