#pragma once

namespace localserver {

class Game;

/// Answers what raises pets with energy crystals.
void answerPetMeals(Game& game);

} // namespace localserver
