#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale::skill {

/// A flash of light that bursts at a place of a node and is gone after half a second. It is 200 wide at size 1.
void burst(Node& around, Vec2 place, float size = 1);

} // namespace mirevale::skill
