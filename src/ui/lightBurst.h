#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// A flash of light that bursts at a place of a node and is gone after ten frames. It is 200 wide at size 1.
void lightBurst(Node& around, Vec2 place, float size = 1, double frame = 0.05);

} // namespace mirevale
