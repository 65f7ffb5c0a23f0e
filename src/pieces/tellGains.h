#pragma once

#include <utility>
#include <vector>

namespace mirevale {

/// Tells the player in one toast which attributes have grown, by their numbers, and by how much.
void tellGains(const std::vector<std::pair<int, int>>& gains);

} // namespace mirevale
