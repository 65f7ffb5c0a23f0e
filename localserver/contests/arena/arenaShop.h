#pragma once

namespace localserver {

class Game;

/// Answers what belongs to the shop in which honour is spent.
void answerHonorShop(Game& game);

} // namespace localserver
