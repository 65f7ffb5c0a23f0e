#pragma once

namespace localserver {

class Game;
struct Player;

/// Fights the idle battles of the time in which the player was away, if it was, and sends their report.
void tellOfAway(Game& game, Player& player);
/// Answers what belongs to quick battles: two hours at once for diamonds, a few times a day.
void answerQuickBattles(Game& game);

} // namespace localserver
