#pragma once

namespace localserver {

class Game;

/// Answers the messages with which five pets become one.
void answerPetCompositions(Game& game);

} // namespace localserver
