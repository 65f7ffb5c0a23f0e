#pragma once

namespace localserver {

class Game;
struct Player;

/// Whoever has asked for no battle for so many seconds was away.
inline constexpr int shortestAbsence = 300;
/// Fights the idle battles of the time since the player last fought or asked to, if it was away, and sends their
/// report. Whether it was.
bool tellOfAway(Game& game, Player& player, double since);
/// Answers what belongs to quick battles: two hours at once for diamonds, a few times a day.
void answerQuickBattles(Game& game);

} // namespace localserver
