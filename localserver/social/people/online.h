#pragma once

namespace localserver {

class Game;
struct Player;

/// Whether somebody is in the game now. Invented players come and go by the half hour.
bool isOnline(Game& game, const Player& player);

} // namespace localserver
