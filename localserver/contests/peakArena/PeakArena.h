#pragma once

namespace localserver {

class Game;
struct Player;

/// Who stood out on the last evening of the tower: the one who was highest at its end, and the one who had climbed the
/// furthest. Nobody while an evening goes on.
struct TowerHeroes {
	Player *champion = nullptr, *best = nullptr;
};
TowerHeroes towerHeroes(Game& game);

} // namespace localserver
