#pragma once

namespace localserver {

class Game;

/// Takes pets back to their first level and gives back what they were raised with: 59503 and 59504.
void answerPetRebirths(Game& game);

} // namespace localserver
