#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"

namespace mirevale {

/// Has a stamp like "已领取" fall into its place, in a flash of light.
void stampOn(Node& stamp);

} // namespace mirevale
