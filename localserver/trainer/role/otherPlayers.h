#pragma once

namespace localserver {

class Game;

/// Tells players of each other: who somebody is, and with what pets.
void answerOtherPlayers(Game& game);

} // namespace localserver
