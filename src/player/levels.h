#pragma once

#include <string_view>

namespace mirevale {

/// The level of the player's role; 1 before its record has arrived.
int ownLevel();
/// Whether the player has reached the level from which something is open. Who hasn't is told which one that is.
bool hasReached(int level);

/// Whether the player has reached the level that opens a feature, as its row in config_features.json has it.
bool isFeatureOpen(std::string_view feature);
/// The same; who hasn't is told in the feature's words. the<Features>().open(feature) asks it by itself.
bool mayOpen(std::string_view feature);

} // namespace mirevale
