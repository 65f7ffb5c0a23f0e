#pragma once

#include "engine/scene/Node.h"

namespace mirevale {

/// Shows on a button from which level on it leads somewhere: it is grey below a lock until the player has reached that,
/// and then opens in a flash of light. A house has a larger lock than a sign. To be called again whenever the player
/// may have a new level.
void showGate(engine::Node& button, int level, bool isHouse = false);

} // namespace mirevale
