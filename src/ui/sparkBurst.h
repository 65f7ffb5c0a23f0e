#pragma once

#include "core/engine.h"
#include "engine/scene/Particles.h"

namespace mirevale {

/// A shower of little lights for a moment of joy: add it where it is to begin; it ends by itself.
Ref<Particles> sparkBurst(Color color = {255, 240, 170});

} // namespace mirevale
