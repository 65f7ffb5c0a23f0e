#pragma once

namespace mirevale {

/// The level of the player's role; 1 before its record has arrived.
int ownLevel();
/// Whether the player has reached the level from which something is open. Who hasn't is told which one that is.
bool hasReached(int level);

} // namespace mirevale
