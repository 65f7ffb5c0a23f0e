#pragma once

#include "localserver/Game.h"

namespace localserver {

/// The activeness that a player has earned with today's tasks.
int activenessOf(const Game& game, const Player& player);

} // namespace localserver
