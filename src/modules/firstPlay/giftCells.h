#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

#include <vector>

namespace mirevale::firstPlay {

/// Puts what lies in some gifts for the player's trainer into a node: a row of cells, in its middle. A tap on one tells
/// what it is.
void showGifts(Node& holder, const std::vector<int>& gifts);

} // namespace mirevale::firstPlay
