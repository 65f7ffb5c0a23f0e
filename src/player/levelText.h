#pragma once

#include <string>

namespace mirevale {

/// A player's level: "Lv.80", or "2转80级" after rebirths.
std::string levelText(int turn, int level);
/// The same in the colour of the rebirths, in markup.
std::string richLevel(int turn, int level);

} // namespace mirevale
