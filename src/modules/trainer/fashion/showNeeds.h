#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/trainer/fashion/FashionVo.h"

namespace mirevale::fashion {

/// Shows what a step of a costume takes, in red what the player lacks. Of the materials the first counts.
void showNeeds(const Node& cost, int coins, const std::vector<Material>& materials);
/// After the last step nothing has a price any more, and its button rests.
void offerStep(const Node& tab, const char* button, bool more);

} // namespace mirevale::fashion
