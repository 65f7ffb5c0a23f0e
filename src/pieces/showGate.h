#pragma once

#include "engine/scene/Node.h"

#include <string_view>

namespace mirevale {

/// Shows on a button from which level on it leads somewhere: it is grey below a lock until the player has reached that,
/// and then opens in a flash of light. A house has a larger lock than a sign. To be called again whenever the player
/// may have a new level.
void showGate(engine::Node& button, int level, bool isHouse = false);
/// The same for a button that leads to a feature: its row has the level.
void showGate(engine::Node& button, std::string_view feature, bool isHouse = false);

} // namespace mirevale
